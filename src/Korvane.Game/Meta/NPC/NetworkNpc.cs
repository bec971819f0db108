using Korvane.Game.Core.Labels;
using Korvane.Game.Infrastructure.Dimension;
using Quillon.Network;

namespace Korvane.Game.Meta.NPC;

/// <summary>Somebody who stands in the city and does business.</summary>
public sealed partial class NetworkNpc : NetworkComponent, ILabeled
{
    [SyncVar] public partial uint Id { get; private set; }
    [SyncVar(nameof(OnSkinChanged))] public partial string SkinId { get; private set; } = "";
    [SyncVar] public partial string NameLocalizeKey { get; private set; } = "";

    /// <summary>The visible part dresses the body by it.</summary>
    public event Action<string>? SkinChanged;

    public EDimensionType Dimension { get; private set; }

    string ILabeled.LabelLocalizeKey => NameLocalizeKey;
    IReadOnlyList<string> ILabeled.LabelParams => [];
    bool ILabeled.IsLabelParamsLocalized => false;

    [ServerOnly] public partial void SetData(uint id, string nameLocalizeKey, string skinId);
    [ServerOnly] public partial void SetDimension(EDimensionType dimension, uint id);

    private void OnSkinChanged(string old, string skin) => SkinChanged?.Invoke(skin);
}
