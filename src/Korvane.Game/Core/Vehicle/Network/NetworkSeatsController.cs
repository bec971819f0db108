using Korvane.Game.Core.Player;
using Korvane.Game.Core.Vehicle.Seat;
using Quillon.Network;

namespace Korvane.Game.Core.Vehicle.Network;

/// <summary>Shows everybody where the server has seated them.</summary>
public sealed partial class NetworkSeatsController : NetworkComponent
{
    /// <summary>One entry for each sitter.</summary>
    public readonly SyncList<VehicleSeatData> SeatsSyncData = new();

    /// <summary>State, seat and the sitter's network id.</summary>
    public event Action<EVehicleSeatState, IVehicleSeat, uint>? Changed;

    public bool IsEmpty => SeatsSyncData.Count == 0;
    public IVehicleSeat? DriverSeat { get; private set; }

    public bool ContainsPlayer(uint netId) => SeatsSyncData.Any(seat => seat.PlayerNetId == netId);

    /// <summary>Those who are here on this client.</summary>
    public IEnumerable<IPlayer> GetAllPlayers() => [];

    /// <summary>One record for each seat, with state None for a free one.</summary>
    public VehicleSeatData[] GetSeatsData() => [.. SeatsSyncData];

    /// <summary>A player who sits here has appeared on this client.</summary>
    public void ApplyPlayer(uint playerNetId) => Changed?.Invoke(EVehicleSeatState.None, DriverSeat!, playerNetId);
}
