using System.Diagnostics.CodeAnalysis;
using System.Numerics;
using Korvane.Game.Core.Player;
using Korvane.Game.Core.Vehicle.Seat;
using Korvane.Game.Infrastructure.Extensions;
using Korvane.Game.Infrastructure.Interfaces;
using Quillon;
using Quillon.Network;

namespace Korvane.Game.Core.Vehicle.Network;

/// <summary>
/// Seats everybody where the server says. The list is looked at again and again, since people and models may appear in any
/// order.
/// </summary>
public sealed partial class NetworkSeatsController : NetworkComponent, ICustomInitializable
{
    private const float LookSeconds = 0.5f;

    private readonly Dictionary<uint, Sitter> _sitters = [];
    private List<VehicleSeat> _seats = []; // empty until the model stands

    /// <summary>One entry for each sitter.</summary>
    public readonly SyncList<VehicleSeatData> SeatsSyncData = new();

    /// <summary>State, seat and the sitter's network id. State None means that the entry is gone.</summary>
    public event Action<EVehicleSeatState, IVehicleSeat, uint>? Changed;

    public bool IsEmpty => SeatsSyncData.Count == 0;
    public IVehicleSeat? DriverSeat => _seats.Find(seat => seat.IsDriver);

    public void Initialize()
    {
        _seats = Object.FindAllInChildren<VehicleSeat>();
        SyncSitters();
        Host.Tasks.Every(LookSeconds, SyncSitters, Object.LifeToken);
    }

    public bool TryGetSeat(int index, [NotNullWhen(true)] out IVehicleSeat? seat) =>
        (seat = _seats.Find(known => known.Index == index)) is not null;

    /// <summary>One record for each seat, with state None for a free one.</summary>
    public VehicleSeatData[] GetSeatsData() => [.. _seats.Select(seat =>
        SeatsSyncData.FindIndex(entry => entry.SeatIndex == seat.Index) is >= 0 and var at
            ? SeatsSyncData[at]
            : new VehicleSeatData(EVehicleSeatState.None, 0, seat.Index))];

    /// <summary>Those who are here on this client.</summary>
    public IEnumerable<IPlayer> GetAllPlayers() => SeatsSyncData.Select(entry => FindPlayer(entry.PlayerNetId)).OfType<IPlayer>();

    public bool ContainsPlayer(uint netId) => SeatsSyncData.FindIndex(entry => entry.PlayerNetId == netId) >= 0;
    public bool ContainsPlayer(IPlayer player) => ContainsPlayer(player.NetworkIdentity.NetId);

    /// <summary>Over the ground.</summary>
    public IVehicleSeat? GetNearestSeat(Vector3 position) =>
        _seats.MinBy(seat => seat.Transform.Position.X0Z().SqrMagnitudeTo(position.X0Z()));

    /// <summary>Somebody who sits here has appeared on this client.</summary>
    public void ApplyPlayer(uint playerNetId)
    {
        _sitters.Remove(playerNetId);
        SyncSitters();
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

        var seat = _seats.Find(known => known.Index == entry.SeatIndex);
        if (_sitters.TryGetValue(entry.PlayerNetId, out var sitter))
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

        _sitters[entry.PlayerNetId] = sitter = new Sitter(player, entry, seat, Transform);
        sitter.Follow();
        if (seat is not null)
            Changed?.Invoke(entry.State, seat, entry.PlayerNetId);
    }

    private void Release(uint netId)
    {
        if (!_sitters.Remove(netId, out var sitter))
            return;

        sitter.LeaveVehicle();
        if (sitter.Seat is { } seat)
            Changed?.Invoke(EVehicleSeatState.None, seat, netId);
    }

    private IPlayer? FindPlayer(uint netId) =>
        NetworkObject.Client?.Objects.GetValueOrDefault(netId)?.Object.Find<IPlayer>();
}
