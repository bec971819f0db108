using System.Numerics;
using Korvane.Content.Traffic;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Core.Player.States;
using Korvane.Game.Core.Vehicle.Network;
using Korvane.Game.Core.Vehicle.VehicleSystem;
using Korvane.LocalWorld.Inhabitants;
using Korvane.LocalWorld.Inhabitants.Pastimes;
using Korvane.LocalWorld.Vehicles;
using Korvane.Plan;
using Quillon;
using Quillon.Maths;

namespace Korvane.LocalWorld.Traffic;

/// <summary>Who has parked gets out, walks round the car to the kerb, does something there, and gets in again.</summary>
internal sealed class Outing
{
    private const float WalkSpeed = 1.2f, TurnSpeed = 300; // metres and degrees a second
    private const float SettleSeconds = 1, DoorSeconds = 0.8f, SeatSeconds = 1.15f;
    private const float OnPavement = 0.35f, Behind = 0.7f; // metres

    private readonly DrivenCar _car;
    private readonly WorldVehicle _vehicle;
    private readonly Inhabitant _body;
    private readonly SyncDataFromClient _shown;
    private readonly Vector3 _seat, _door, _corner, _kerb; // as the car sees them
    private readonly float _toKerb;
    private readonly IEnumerator<Func<bool>> _steps;
    private (Beating Blows, Inhabitant Body)? _struck; // null while nobody has hit them
    private float _delta, _seconds; // of the frame, and since the step began
    private bool _isRoadClear;

    /// <param name="toKerb">Metres from the middle of the car.</param>
    public Outing(DrivenCar car, float toKerb, string pastime, float seconds)
    {
        (_car, _vehicle, _body, _toKerb) = (car, car.Vehicle, new Inhabitant(car.Driver), toKerb);
        _shown = car.Driver.Object.Get<SyncDataFromClient>();
        car.IsSeated = false;
        var design = car.Design;
        (_seat, _door) = (design.Seats[0], design.EntryOf(0));
        _corner = _door with { Z = design.Body.Tail.At(0.5f) - Behind };
        _kerb = _corner with { X = toKerb + OnPavement };
        _steps = Steps(pastime, seconds).GetEnumerator();
        _steps.MoveNext();
    }

    /// <summary>The part of the lane that is needed for the door and the way there; null while none is.</summary>
    public Footprint? Reserved { get; private set; }

    /// <summary>What passers-by walk round, besides the car.</summary>
    public Footprint Ground => new(OnMap(_corner with { X = 0 }), OnMap(_kerb), Steering.Shoulders);

    private Transform Car => _vehicle.Networked.Object.Transform;

    /// <summary>Somebody has hit the driver, who goes on afterwards. In the door they have cover.</summary>
    public void Take(NetworkHitData hit)
    {
        _body.ShowHit(hit);
        if (_shown.AnimationState == EAnimationState.Vehicle)
            return;

        _struck ??= (new(), new(_body.Networked));
        _struck.Value.Blows.Strike(isHeavy: hit.HitType == EHitType.Firearm);
    }

    /// <summary>False when the driver sits at the wheel again.</summary>
    /// <param name="isRoadClear">No other car has claimed what is reserved.</param>
    public bool GoOn(float delta, bool isRoadClear)
    {
        if (_struck is { } struck)
        {
            if (struck.Blows.GoOn(struck.Body, delta))
                return true;

            (_struck, _body.IsPaused) = (null, false); // shown again as before
        }

        (_delta, _seconds, _isRoadClear) = (delta, _seconds + delta, isRoadClear);
        if (!_steps.Current())
            return true;

        _seconds = 0;
        return _steps.MoveNext();
    }

    /// <summary>At once, since the car is needed elsewhere.</summary>
    public void BreakOff()
    {
        Swing(isOpened: false);
        Show(EVehicleSeatState.GotIn, EVehicleAnimationState.Drive, "drive");
        _car.IsSeated = true;
    }

    /// <summary>Each begins when the one before has said that it is done.</summary>
    private IEnumerable<Func<bool>> Steps(string pastime, float seconds)
    {
        yield return () => Slide(_seat, _seat, SettleSeconds);
        yield return WaitForRoad;
        Swing(isOpened: true);
        Show(EVehicleSeatState.GetOut, EVehicleAnimationState.GetOut, "get_out");
        yield return () => Slide(_seat, _door, SeatSeconds);
        Swing(isOpened: false);
        Show(EVehicleSeatState.GetOut, EVehicleAnimationState.CloseDoor, "close_door");
        yield return () => _seconds > DoorSeconds;
        yield return () => WalkTo(_corner);
        yield return () => WalkTo(_kerb);
        Reserved = null;
        _body.ShowDoing(pastime);
        yield return () => _seconds > seconds;

        _body.ShowStanding();
        yield return WaitForRoad;
        yield return () => WalkTo(_corner);
        yield return () => WalkTo(_door);
        Show(EVehicleSeatState.GetIn, EVehicleAnimationState.OpenDoor, "open_door");
        yield return () => Slide(_door, _door, DoorSeconds / 2);
        Swing(isOpened: true);
        yield return () => _seconds > DoorSeconds / 2;
        Show(EVehicleSeatState.GetIn, EVehicleAnimationState.GetIn, "get_in");
        yield return () => Slide(_door, _seat, SeatSeconds);
        Show(EVehicleSeatState.GotIn, EVehicleAnimationState.CloseDoorInside, "close_door_inside");
        yield return () => _seconds > DoorSeconds / 2;
        BreakOff();
    }

    private bool WaitForRoad()
    {
        var wasReserved = Reserved is not null;
        Reserved ??= new Footprint(OnMap(_door + Vector3.UnitZ), OnMap(_corner), Roadway.Apart);
        return wasReserved && _isRoadClear;
    }

    private bool Slide(Vector3 from, Vector3 to, float seconds)
    {
        _body.MoveTo(Car.ToWorldPoint(Vector3.Lerp(from, to, float.Clamp(_seconds / seconds * 1.3f - 0.15f, 0, 1))), Car.Euler.Y);
        return _seconds > seconds;
    }

    private bool WalkTo(Vector3 goal)
    {
        var here = Car.ToLocalPoint(_body.Position) with { Y = 0 };
        var next = Smooth.MoveTowards(here, goal, WalkSpeed * _delta);
        var heading = Smooth.MoveTowardsAngle(_body.Heading, Pedestrian.HeadingOf(OnMap(goal) - _body.Place), TurnSpeed * _delta);
        var isTurning = MathF.Abs(Smooth.DeltaAngle(heading, Pedestrian.HeadingOf(OnMap(goal) - _body.Place))) > 60;
        next = isTurning ? here : next;
        _body.MoveTo(Car.ToWorldPoint(next with { Y = next.X > _toKerb ? Footways.KerbHeight : 0 }), heading);
        _body.ShowWalking(heading, isTurning ? 0 : WalkSpeed);
        return Vector3.Distance(next, goal) < 0.1f;
    }

    private void Swing(bool isOpened) => _vehicle.SetDoor(_vehicle.Config.Layout.DriverSeat.DoorIndex ?? -1, isOpened);

    /// <summary>The seat stays taken all the while, or a player could drive off with the car.</summary>
    private void Show(EVehicleSeatState seat, EVehicleAnimationState step, string clip)
    {
        var entries = _vehicle.Seats.SeatsSyncData;
        var place = entries.FindIndex(entry => entry.PlayerNetId == _body.Networked.NetId);
        if (entries[place].State != seat)
            entries[place] = entries[place] with { State = seat };
        _shown.VehicleStateData = new(step, clip, IsLeft: true);
        _body.Show(EAnimationState.Vehicle);
    }

    private Vector2 OnMap(Vector3 seen)
    {
        var place = Car.ToWorldPoint(seen);
        return new(place.X, place.Z);
    }
}
