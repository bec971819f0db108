/*
 * Plays one taxi passenger with an extra from Errands, who is called to the kerb on construction.
 * BoardAsync reserves a seat, walks them to the door and slides them in; GetOutAsync does the
 * reverse, and PartAsync walks them off and disposes of them. While _car is set, the guest has an
 * entry in that car's synced seat list, and GetOff or Dispose must take it out again.
 * RideAlongAsync runs beside all this and keeps the seated guest where the car is.
 */
using System.Numerics;
using Korvane.Content.Vehicles;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Core.Player.States;
using Korvane.Game.Core.Vehicle.Model;
using Korvane.Game.Core.Vehicle.Network;
using Korvane.Game.Core.Vehicle.VehicleSystem;
using Korvane.LocalWorld.Inhabitants.Extras;
using Korvane.LocalWorld.Vehicles;
using Quillon;
using Quillon.Tasks;

namespace Korvane.LocalWorld.Jobs.Taxi;

/// <summary>Somebody who lives here, waves at the kerb, rides along and goes their way. Everybody sees it.</summary>
internal sealed class Guest(Errands errands, Kerb kerb, FrameTasks tasks, Clock time) : IDisposable
{
    private const float WalkSpeed = 1.5f, StillSpeed = 0.6f, PartsAfter = 9; // metres a second, seconds
    private const float DoorSeconds = 0.8f, SeatSeconds = 1.15f;

    private readonly Extra _who = errands.Call(kerb.Pavement, kerb.Heading);
    private WorldVehicle? _car; // null on foot
    /// <summary>
    /// Means something only while _car is set; both are assigned together.
    /// </summary>
    private SeatLayout _seat;

    public Vector2 Place => _who.Body.Place;

    public void Wave() => _who.Body.ShowDoing("hail");

    /// <summary>False when the car drives off or is full.</summary>
    public async Task<bool> BoardAsync(WorldVehicle car, CancellationToken token)
    {
        // Both are checked before anything changes, so a refusal here leaves nothing to undo.
        if (FindSeat(car) is not { } seat || DesignOf(car) is not { } design)
            return false;

        (_car, _seat) = (car, seat);
        car.Seats.SeatsSyncData.Add(new(EVehicleSeatState.GetIn, _who.NetId, seat.Index)); // or somebody else would sit there
        var body = car.Networked.Object.Transform;
        await _who.GoAsync([OnGround(body.ToWorldPoint(seat.Entry))], WalkSpeed, token);
        Show(EVehicleAnimationState.OpenDoor, "open_door");
        await tasks.Delay(DoorSeconds / 2, token);
        car.SetDoor(seat.DoorIndex ?? -1, true);
        await tasks.Delay(DoorSeconds / 2, token);
        Show(EVehicleAnimationState.GetIn, "get_in");
        if (!await SlideAsync(seat.Entry, design.Seats[seat.Index], token))
        {
            // The seat is already reserved and _car set, so both are undone before the guest is
            // left standing at the door.
            GetOff(design);
            return false;
        }

        car.SetDoor(seat.DoorIndex ?? -1, false);
        SetEntry(EVehicleSeatState.GotIn);
        // Must be set before RideAlongAsync starts, whose loop runs only while this is the car's
        // id.
        _who.State.VehicleNetId = car.NetId;
        Show(EVehicleAnimationState.Sit, "sit_passenger");
        tasks.Detach(RideAlongAsync());
        return true;
    }

    public async Task GetOutAsync()
    {
        if (_car is not { } car || DesignOf(car) is not { } design || car.Networked.Object.IsDestroyed)
            return;

        SetEntry(EVehicleSeatState.GetOut);
        car.SetDoor(_seat.DoorIndex ?? -1, true);
        Show(EVehicleAnimationState.GetOut, "get_out");
        // The result doesn't matter: whether or not the slide was finished, GetOff puts the guest
        // at the door.
        await SlideAsync(design.Seats[_seat.Index], _seat.Entry, CancellationToken.None);
        car.SetDoor(_seat.DoorIndex ?? -1, false);
        GetOff(design);
    }

    /// <summary>Until nobody would miss them.</summary>
    public async Task PartAsync(Kerb goal)
    {
        // Along the street, at right angles to the line from pavement to road: with the road 3
        // metres off along X, the cross product is (0, 0, 3), so they leave along Z. They go 1.5 *
        // 9 = 13.5 metres.
        var ahead = Vector3.Normalize(Vector3.Cross(goal.Road - goal.Pavement, Vector3.UnitY));
        using (this)
            await _who.GoAsync([goal.Pavement, goal.Pavement + ahead * WalkSpeed * PartsAfter], WalkSpeed, CancellationToken.None);
    }

    public void Dispose()
    {
        if (_car is { Networked.Object.IsDestroyed: false })
            RemoveEntry();
        // Ends RideAlongAsync at its next look, as does a car that is destroyed.
        _car = null;
        _who.Dispose();
    }

    /// <summary>
    /// Null for a vehicle that isn't in the fleet or whose model is no car; BoardAsync then refuses
    /// it.
    /// </summary>
    private static CarDesign? DesignOf(WorldVehicle car) => Fleet.All.FirstOrDefault(model => model.Id == car.Config.Ref.Id)?.Model.Car;

    /// <summary>The free one whose door is nearest.</summary>
    private SeatLayout? FindSeat(WorldVehicle car) => car.Config.Layout.FindNearestSeat(car.Networked.Object.Transform.ToLocalPoint(_who.Body.Position),
        seat => car.Seats.SeatsSyncData.FindIndex(entry => entry.SeatIndex == seat.Index) < 0);

    /// <summary>
    /// Takes the height of the road at the guest's own kerb, so they walk on the street and not at
    /// the height of the seat's entry.
    /// </summary>
    private Vector3 OnGround(Vector3 place) => place with { Y = kerb.Road.Y };

    /// <summary>False when the car has driven off meanwhile.</summary>
    private async Task<bool> SlideAsync(Vector3 from, Vector3 to, CancellationToken token)
    {
        for (var end = time.RealTime + SeatSeconds; time.RealTime < end; await tasks.NextFrame(token: token))
        {
            // Rolling is allowed up to 0.6 * 3 = 1.8 metres a second; anything faster counts as
            // driving off.
            if (_car is not { Networked.Object.IsDestroyed: false } car || car.Velocity.Length() > StillSpeed * 3)
                return false;

            // Runs from 0 towards 1: after 0.575 of the 1.15 seconds it is 0.5, halfway between
            // door and seat. The points are local to the car and converted in each frame, so the
            // guest moves with a car that still rolls.
            var share = 1 - (float)((end - time.RealTime) / SeatSeconds);
            _who.Body.MoveTo(car.Networked.Object.Transform.ToWorldPoint(Vector3.Lerp(from, to, share)), car.Networked.Object.Transform.Euler.Y);
        }

        return true;
    }

    /// <summary>Who sits is where the car is, or nobody would see them arrive.</summary>
    private async Task RideAlongAsync()
    {
        while (_car is { Networked.Object.IsDestroyed: false } car && _who.State.VehicleNetId == car.NetId)
        {
            _who.Body.Networked.Object.Transform.Position = car.Position;
            await tasks.NextFrame();
        }
    }

    private void GetOff(CarDesign design)
    {
        // Copied first, because _car is cleared below while the car is still needed to place the
        // guest. RemoveEntry reads _car itself and so has to run before that.
        var (car, door) = (_car!, _seat.Entry);
        RemoveEntry();
        _who.State.VehicleNetId = 0;
        _car = null;
        if (!car.Networked.Object.IsDestroyed)
            _who.Body.MoveTo(car.Networked.Object.Transform.ToWorldPoint(door), car.Networked.Object.Transform.Euler.Y);
        _who.Body.ShowStanding();
    }

    private void Show(EVehicleAnimationState step, string clip)
    {
        // Needs _car to be set and to have a design, which BoardAsync and GetOutAsync check first.
        // A seat with negative X in the design is on the left.
        _who.Body.Networked.Object.Get<SyncDataFromClient>().VehicleStateData = new(step, clip, IsLeft: DesignOf(_car!)!.Seats[_seat.Index].X < 0);
        _who.Body.Show(EAnimationState.Vehicle);
    }

    private void SetEntry(EVehicleSeatState state)
    {
        var entries = _car!.Seats.SeatsSyncData;
        // Looked up by the guest's id each time, since the index shifts when somebody else's entry
        // is removed. The changed copy is written back to its place in the list; without an entry
        // nothing happens.
        if (entries.FindIndex(entry => entry.PlayerNetId == _who.NetId) is >= 0 and var place)
            entries[place] = entries[place] with { State = state };
    }

    private void RemoveEntry()
    {
        var entries = _car!.Seats.SeatsSyncData;
        if (entries.FindIndex(entry => entry.PlayerNetId == _who.NetId) is >= 0 and var place)
            entries.RemoveAt(place);
    }
}
