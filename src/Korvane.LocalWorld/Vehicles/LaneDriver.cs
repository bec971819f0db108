using System.Numerics;
using Korvane.Content.City;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Core.Player.States;
using Korvane.Game.Core.Vehicle.Network;
using Korvane.Game.Core.Vehicle.Network.CarPhysics;
using Korvane.Game.Core.Vehicle.VehicleSystem;
using Quillon.Network;
using Quillon.Physics.Vehicles;

namespace Korvane.LocalWorld.Vehicles;

/// <summary>
/// Drives a car for somebody who lives here: along the lanes, at the limit, and never into what stands ahead. Clients show
/// it as they show a car that a player drives.
/// </summary>
public sealed class LaneDriver
{
    private const float Pull = 5, Braking = 7, Gap = 3.5f; // m/s², metres to whatever is ahead
    private const float WheelBase = 2.6f, MaxSteer = 0.6f; // metres, radians
    private const float Cruise = 13; // m/s, where the limit allows it

    private readonly WorldVehicle _vehicle;
    private readonly Lanes _lanes;
    private readonly Terrain _terrain;
    private readonly Random _random;
    private readonly CarInputSync.ServerSide _wheel;
    private LanePilot _pilot;
    private Vector2 _place;
    private float _heading, _speed;

    public LaneDriver(WorldVehicle vehicle, NetworkObject driver, Lanes lanes, Lane start, Terrain terrain, Random random)
    {
        (_vehicle, _lanes, _terrain, _random) = (vehicle, lanes, terrain, random);
        _wheel = vehicle.Networked.Object.Get<CarInputSync>().Server;
        SitDown(driver);
        _pilot = StartOn(start);
    }

    public WorldVehicle Vehicle => _vehicle;
    public Vector2 Place => _place;
    public Vector2 Ahead => new(MathF.Sin(_heading), MathF.Cos(_heading));
    public float Speed => _speed;

    /// <summary>Somewhere else at once.</summary>
    public void Appear(Lane lane)
    {
        _pilot = StartOn(lane);
        var (position, rotation) = _terrain.PoseAt(_place, Ahead);
        _vehicle.Networked.Object.Get<NetworkTransform>().ServerTeleport(position, rotation);
    }

    /// <param name="freeMetres">From the middle of the car to the next thing on its way.</param>
    public void Update(float delta, float freeMetres, bool isDark)
    {
        var ahead = Ahead;
        var input = _pilot.Drive(new(_place.X, 0, _place.Y), new(ahead.X, 0, ahead.Y), _speed, Cruise);
        var safeSpeed = MathF.Sqrt(Braking * Math.Max(freeMetres - Gap, 0));
        if (_speed > safeSpeed)
            input = input with { Throttle = 0, Brake = 1 };

        _speed = Math.Max(_speed + (input.Throttle * Pull - input.Brake * Braking) * delta, 0);
        var turn = _speed * MathF.Tan(input.Steer * MaxSteer) / WheelBase;
        _heading += turn * delta;
        _place += Ahead * (_speed * delta);

        var (position, rotation) = _terrain.PoseAt(_place, Ahead);
        _vehicle.Networked.Object.Transform.SetPose(position, rotation);
        Show(input, new(0, turn, 0));
        _wheel.LowBeamHeadLightsOn = isDark;
    }

    private LanePilot StartOn(Lane lane)
    {
        (_place, _speed) = (lane.Start, 0);
        _heading = MathF.Atan2(lane.Direction.X, lane.Direction.Y);
        return new LanePilot(_lanes, lane, lane.Start, _random);
    }

    private void SitDown(NetworkObject driver)
    {
        _vehicle.Seats.SeatsSyncData.Add(new(EVehicleSeatState.GotIn, driver.NetId, _vehicle.Config.Layout.DriverSeat.Index));
        _vehicle.LetSimulate(driver);
        _vehicle.TurnEngine(true);
        driver.Object.Get<SyncDataFromServer>().Server.VehicleNetId = _vehicle.NetId;
        var shown = driver.Object.Get<SyncDataFromClient>();
        shown.VehicleStateData = new(EVehicleAnimationState.Drive, "drive", IsLeft: true);
        shown.AnimationState = EAnimationState.Vehicle;
    }

    /// <summary>In steps, since each new value is sent to all who see the car.</summary>
    private void Show(in CarInput input, Vector3 turn)
    {
        _wheel.GasInput = MathF.Round(input.Throttle * 5) / 5;
        _wheel.BrakeInput = MathF.Round(input.Brake);
        _wheel.SteerInput = MathF.Round(input.Steer * 10) / 10;
        var ahead = Ahead * MathF.Round(_speed * 4) / 4;
        _wheel.Velocity = new(ahead.X, 0, ahead.Y);
        _wheel.AngularVelocity = new(0, MathF.Round(turn.Y * 20) / 20, 0);
    }
}
