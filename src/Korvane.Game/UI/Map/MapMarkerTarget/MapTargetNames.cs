using Quillon.Localization;

namespace Korvane.Game.UI.Map.MapMarkerTarget;

public static class MapTargetNames
{
    /// <summary>What a place is called besides its kind; null for one without a name, such as a cash machine.</summary>
    public static string? FindNameKey(this IMapTarget sign, Texts texts)
    {
        var key = $"_place_{sign.Id}";
        return texts.Get(key) == key ? null : key;
    }
}
