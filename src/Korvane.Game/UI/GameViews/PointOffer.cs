using Korvane.Game.Core.Triggers;
using Korvane.Game.Infrastructure.Scope;
using Korvane.Game.UI.Design;
using Quillon.Interface;

namespace Korvane.Game.UI.GameViews;

/// <summary>What the button says and shows at places of the server, which are all of one class: it goes by their ids.</summary>
/// <param name="IdStart">The id, or how the ids of a kind begin.</param>
public sealed record PointOffer(string IdStart, MaterialIconKind Icon, string CaptionKey)
{
    public static IReadOnlyList<PointOffer> All { get; } =
    [
        new(Doorways.WayOut, MaterialIconKind.ExitRun, "_offerLeave"),
        new(Doorways.WayIn, MaterialIconKind.DoorOpen, "_offerEnter"),
        .. Features.All.SelectMany(static feature => feature.PointOffers),
    ];

    /// <summary>Null for a place that nobody has described.</summary>
    public static string? CaptionAt(string id)
    {
        for (var i = 0; i < All.Count; i++)
        {
            if (id.StartsWith(All[i].IdStart, StringComparison.Ordinal))
                return All[i].CaptionKey;
        }

        return null;
    }

    /// <summary>The picture that goes with the words; without any, that of the marker's class.</summary>
    public static Picture PictureOf(TriggerTypeSprite look, string? captionKey)
    {
        for (var i = 0; i < All.Count; i++)
        {
            if (All[i].CaptionKey == captionKey)
                return Icons.Get(All[i].Icon);
        }

        return look.Sprite;
    }
}
