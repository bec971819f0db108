using System.Numerics;
using Korvane.Content.Vehicles;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Core.Player.States;
using Korvane.Game.Core.Vehicle.Network;
using Korvane.Game.Core.Vehicle.Network.CarPhysics;
using Korvane.Game.Core.Vehicle.VehicleSystem;
using Korvane.LocalWorld.Vehicles;
using Korvane.Plan;
using Quillon.Network;
using Quillon.Physics.Vehicles;

namespace Korvane.LocalWorld.Traffic;

/// <summary>
/// A car with somebody at the wheel who lives here. Clients show it as they show one that a player drives. Values change
/// in steps, since each new one is sent to all who see the car.
/// </summary>
internal sealed class DrivenCar
{
    private const float WheelBase = 2.6f, MaxSteer = 0.6f; // metres, radians

    private readonly Terrain _terrain;
    private readonly CarInputSync.ServerSide _wheel;
    private readonly TrackedNetworkTransform _seated;
    private Vector2 _ahead;
    private float _turn, _push; // radians a second to the right; m/s², smoothed

    public DrivenCar(WorldVehicle vehicle, CarDesign design, NetworkObject driver, Terrain terrain)
    {
        (Vehicle, Design, Driver, _terrain) = (vehicle, design, driver, terrain);
        _wheel = vehicle.Networked.Object.Get<CarInputSync>().Server;
        _seated = driver.Object.Get<TrackedNetworkTransform>();
        vehicle.Seats.SeatsSyncData.Add(new(EVehicleSeatState.GotIn, driver.NetId, vehicle.Config.Layout.DriverSeat.Index));
        vehicle.LetSimulate(driver);
        driver.Object.Get<SyncDataFromServer>().Server.VehicleNetId = vehicle.NetId;
        IsSeated = true;
        var shown = driver.Object.Get<SyncDataFromClient>();
        shown.VehicleStateData = new(EVehicleAnimationState.Drive, "drive", IsLeft: true);
        shown.AnimationState = EAnimationState.Vehicle;
    }

    public WorldVehicle Vehicle { get; }
    public CarDesign Design { get; }
    public NetworkObject Driver { get; }

    /// <summary>Somebody has bumped into it: their machine has moved it since then, or it rests where it was left.</summary>
    public bool IsLetGo => Vehicle.Streaming.StreamerId != Driver.NetId;

    /// <summary>Whoever sits is moved by each client with the car, and needs no poses of their own.</summary>
    public bool IsSeated
    {
        set
        {
            if (_seated.Enabled == value)
                _seated.Enabled = !value;
        }
    }

    /// <summary>With its levers as somebody who lives here leaves them.</summary>
    public void TakeBack()
    {
        Vehicle.LetSimulate(Driver);
        (_wheel.HandbrakeInput, _wheel.RPM, _wheel.Direction) = (0, 0, 1);
    }

    public void Appear(Vector2 place, Vector2 ahead, float lift)
    {
        var (position, rotation) = _terrain.PoseAt(place, ahead);
        (_ahead, _turn, position.Y) = (ahead, 0, position.Y + lift);
        Vehicle.Networked.Object.Get<NetworkTransform>().ServerTeleport(position, rotation);
        Driver.Object.Transform.Position = position;
    }

    public void MoveTo(Vector2 place, Vector2 ahead, float lift, float speed, float delta)
    {
        var (position, rotation) = _terrain.PoseAt(place, ahead);
        position.Y += lift;
        Vehicle.Networked.Object.Transform.SetPose(position, rotation);
        Driver.Object.Transform.Position = position; // or nobody would see who drives

        if (delta > 0)
            _turn = float.Lerp(_turn, (ahead.X * _ahead.Y - ahead.Y * _ahead.X) / delta, Math.Min(delta * 10, 1));
        _ahead = ahead;
        var velocity = Vector3.Transform(Vector3.UnitZ, rotation) * speed;
        _wheel.Velocity = Vector3.Round(velocity * 4) / 4;
        _wheel.AngularVelocity = new(0, MathF.Round(_turn * 20) / 20, 0);
        if (MathF.Abs(speed) > 0.3f)
            _wheel.SteerInput = MathF.Round(Math.Clamp(MathF.Atan(_turn * WheelBase / speed) / MaxSteer, -1, 1) * 10) / 10;
    }

    /// <summary>Puts the feet where they explain a change of speed.</summary>
    public void Work(float gained, float speed, float delta)
    {
        if (delta > 0)
            _push = float.Lerp(_push, gained / delta, Math.Min(delta * 4, 1));
        var brakes = _push < -0.8f || speed < 0.1f;
        _wheel.BrakeInput = brakes ? 0.6f : 0;
        _wheel.GasInput = brakes ? 0 : _push > 0.8f ? 0.6f : 0.2f;
    }

    public void Show(bool isRunning, bool isDark, Indicators signal, bool isHonking)
    {
        // They fill up when nobody looks.
        if (Vehicle.Fuel < 2)
            Vehicle.Fuel = Vehicle.Tank;
        Vehicle.TurnEngine(isRunning);
        (_wheel.LowBeamHeadLightsOn, _wheel.IndicatorsOn) = (isRunning && isDark, signal);
        Vehicle.IsHonking = isHonking;
    }
}
