using System.Diagnostics.CodeAnalysis;
using Korvane.Game.Core.Player;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Core.Vehicle.Seat;
using Korvane.Game.Infrastructure.Extensions;
using Korvane.Game.Infrastructure.Interfaces;
using Quillon.Network;

namespace Korvane.Game.Core.Vehicle.Network;

/// <summary>
/// Seats everybody where the server says. The list is looked at again and again, since people and models may appear in any
/// order.
/// </summary>
public sealed partial class NetworkSeatsController : NetworkComponent, ICustomInitializable
{
    private const float LookSeconds = 0.5f;

    private readonly Dictionary<uint, Sitter> _sitters = new(4); // room for a family from the start
    private List<VehicleSeat> _seats = []; // empty until the model stands

    /// <summary>One entry for each sitter.</summary>
    public readonly SyncList<VehicleSeatData> SeatsSyncData = new();

    /// <summary>State, seat and the sitter's network id. State None means that the entry is gone.</summary>
    public event Action<EVehicleSeatState, IVehicleSeat, uint>? Changed;

    /// <summary>The same, for the driver's seat only.</summary>
    public event Action<EVehicleSeatState, IVehicleSeat, uint>? DriverSeatStateChanged;

    public bool IsEmpty => SeatsSyncData.Count == 0;
    public IVehicleSeat? DriverSeat => _seats.Find(seat => seat.IsDriver);

    public void Initialize()
    {
        _seats = [.. Object.FindAllInChildren<VehicleSeat>().DistinctBy(static seat => seat.Index)];
        SyncSitters();
        Host.Tasks.Every(LookSeconds, SyncSitters, Object.LifeToken);
    }

    public bool TryGetSeat(int index, [NotNullWhen(true)] out IVehicleSeat? seat) =>
        (seat = FindSeat(index)) is not null;

    public bool TryGetSeatData(int seatIndex, out VehicleSeatData data)
    {
        var at = SeatsSyncData.FindIndex(entry => entry.SeatIndex == seatIndex);
        data = at >= 0 ? SeatsSyncData[at] : default;
        return at >= 0;
    }

    /// <summary>False for somebody who doesn't sit here, or isn't on this client.</summary>
    public bool TryGetPlayer(uint netId, [NotNullWhen(true)] out IPlayer? player) =>
        (player = ContainsPlayer(netId) ? FindPlayer(netId) : null) is not null;

    /// <summary>One record for each seat, with state None for a free one.</summary>
    public VehicleSeatData[] GetSeatsData() => [.. _seats.Select(seat =>
        TryGetSeatData(seat.Index, out var data) ? data : new(EVehicleSeatState.None, 0, seat.Index))];

    /// <summary>Those who are here on this client.</summary>
    public IEnumerable<IPlayer> GetAllPlayers() => SeatsSyncData.Select(entry => FindPlayer(entry.PlayerNetId)).OfType<IPlayer>();

    public bool ContainsPlayer(uint netId) => SeatsSyncData.FindIndex(entry => entry.PlayerNetId == netId) >= 0;
    public bool ContainsPlayer(IPlayer player) => ContainsPlayer(player.NetworkIdentity.NetId);

    /// <summary>Over the ground.</summary>
    public IVehicleSeat? GetNearestSeat(Vector3 position) =>
        _seats.MinBy(seat => seat.Transform.Position.X0Z().SqrMagnitudeTo(position.X0Z()));

    /// <summary>Somebody sits between this seat and its door, as in the front of a small car.</summary>
    public bool IsBehindSomebody(IVehicleSeat seat) => seat.SeatBefore is { } before && FindSeat(before) is { IsUsed: true };

    /// <summary>For logs, like the next.</summary>
    public string DescribeSeats() => IsEmpty ? "seats empty"
        : $"seats [{string.Join(", ", SeatsSyncData.Select(static entry => $"{entry.SeatIndex}:{entry.PlayerNetId}:{entry.State}"))}]";

    public string DescribeOccupancy() => IsEmpty ? ", seats empty"
        : $", seats {SeatsSyncData.Count} occupied [{string.Join(", ", GetAllPlayers().Select(static player =>
            $"{player.NetworkIdentity.NetId}/{player.CharacterId}"))}]";

    /// <summary>Somebody who sits here has appeared on this client.</summary>
    public void ApplyPlayer(uint playerNetId)
    {
        if (SeatsSyncData.FindIndex(entry => entry.PlayerNetId == playerNetId) is >= 0 and var at)
            Apply(SeatsSyncData[at]);
    }

    protected override void OnCreated() => SeatsSyncData.Changed += OnSeatsChanged;

    /// <summary>Nobody goes down with the object.</summary>
    protected override void OnStopClient()
    {
        foreach (var netId in _sitters.Keys.ToArray())
            Release(netId);
    }

    private void OnSeatsChanged(SyncListOperation operation, int place, VehicleSeatData before, VehicleSeatData now)
    {
        if (operation == SyncListOperation.OP_REMOVEAT)
            Release(before.PlayerNetId);
        else if (operation is SyncListOperation.OP_ADD or SyncListOperation.OP_SET)
            Apply(now);
    }

    private void SyncSitters()
    {
        for (var i = 0; i < SeatsSyncData.Count; i++)
            Apply(SeatsSyncData[i]);
    }

    private void Apply(VehicleSeatData entry)
    {
        if (FindPlayer(entry.PlayerNetId) is not { } player)
            return;

        var seat = FindSeat(entry.SeatIndex);
        if (_sitters.TryGetValue(entry.PlayerNetId, out var sitter) && sitter.Player == player) // else it has appeared anew
        {
            if (sitter.Entry == entry && sitter.Seat == seat)
            {
                sitter.StaySeated();
                return;
            }

            if (sitter.Seat != seat)
                sitter.LeaveSeat();
        }

        if (seat is null && entry.State != EVehicleSeatState.GotIn)
            return; // a seated one waits on the vehicle itself until its model stands

        _sitters[entry.PlayerNetId] = sitter = new(player, entry, seat, Transform);
        sitter.Follow();
        if (seat is not null)
            Tell(entry.State, seat, entry.PlayerNetId);
    }

    private void Release(uint netId)
    {
        if (!_sitters.Remove(netId, out var sitter))
            return;

        sitter.LeaveVehicle();
        if (sitter.Seat is { } seat)
            Tell(EVehicleSeatState.None, seat, netId);
    }

    private void Tell(EVehicleSeatState state, VehicleSeat seat, uint netId)
    {
        Changed?.Invoke(state, seat, netId);
        if (seat.IsDriver)
            DriverSeatStateChanged?.Invoke(state, seat, netId);
    }

    private VehicleSeat? FindSeat(int index)
    {
        foreach (var seat in _seats)
        {
            if (seat.Index == index)
                return seat;
        }

        return null;
    }

    private IPlayer? FindPlayer(uint netId) =>
        NetworkObject.Client?.Objects.GetValueOrDefault(netId)?.Object.Find<NetworkPlayerBehaviour>() is { HasBody: true } player ? player : null;
}
