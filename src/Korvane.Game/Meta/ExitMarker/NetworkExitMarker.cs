using System.Globalization;
using Korvane.Game.Core.Labels;
using Quillon.Network;

namespace Korvane.Game.Meta.ExitMarker;

/// <summary>Stands for a while where somebody has left the game, so that nobody wonders.</summary>
public sealed partial class NetworkExitMarker : NetworkComponent, ILabeled
{
    [SyncVar] public partial ExitMarkerData Data { get; private set; }

    public string LabelLocalizeKey => "_exitMarker";
    public bool IsLabelParamsLocalized => false;

    /// <summary>Who it was, and when by the clock of this machine.</summary>
    public IReadOnlyList<string> LabelParams =>
    [
        Data.OrderedId.ToString(CultureInfo.InvariantCulture),
        DateTime.SpecifyKind(Data.DateTime, DateTimeKind.Utc).ToLocalTime().ToString("g", Host.Texts.Culture),
    ];

    /// <summary>On a server.</summary>
    public void Initialize(ExitMarkerData data) => Data = data;
}
