using Quillon.Network;

namespace Korvane.Game.Meta.TimeSynchronization;

/// <summary>The clock of the city, the same for everybody. Stands in the game's scene.</summary>
public sealed partial class NetworkTime : NetworkComponent
{
    public event Action<DateTime>? TimeChanged;

    [SyncVar(nameof(OnTimeChanged))] public partial DateTime Time { get; private set; }

    /// <summary>Only a server says what time it is.</summary>
    [ServerOnly] public partial void SetTime(DateTime time);

    private void OnTimeChanged(DateTime previous, DateTime time) => TimeChanged?.Invoke(time);
}
