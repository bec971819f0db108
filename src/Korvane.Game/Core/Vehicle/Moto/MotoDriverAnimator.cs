using Korvane.Game.Core.Player;
using Korvane.Game.Core.Vehicle.Moto.CustomMoto;
using Korvane.Game.Core.Vehicle.VehicleSystem;
using Korvane.Game.Infrastructure.Update;
using Quillon;

namespace Korvane.Game.Core.Vehicle.Moto;

/// <summary>On a rider's seat: the rider leans into the bend together with the motorcycle.</summary>
public sealed class MotoDriverAnimator : Component, IVehiclePlayerAnimator, IUpdatable
{
    private const float LeanPerSecond = 5;

    private IPlayer? _rider;
    private IVehicle? _vehicle; // both are null while nobody rides
    private float _lean;

    public void Enable(IPlayer player)
    {
        if (_rider is not null || Object.FindInParent<IVehicle>() is not { } vehicle)
            return;

        (_rider, _vehicle, _lean) = (player, vehicle, 0);
        player.Destroying += LetGo;
        vehicle.ClientUpdatables.Add(this);
    }

    public void Disable(IPlayer player)
    {
        if (_rider == player)
            LetGo(player);
    }

    /// <summary>Not while the rider climbs on or off.</summary>
    public void BatchedUpdate()
    {
        if (_rider!.SyncClientData.VehicleStateData.State != EVehicleAnimationState.Drive || _rider.Animation.BaseLayer.Current is not { } ride)
            return;

        var steer = ((Motorcycle)_vehicle!).Controller.CurrentSteer;
        _lean += (steer - _lean) * Math.Clamp(Host.Time.Delta * LeanPerSecond, 0, 1);
        ride.Parameter = _lean;
    }

    protected override void OnDestroyed()
    {
        if (_rider is { } rider)
            LetGo(rider);
    }

    private void LetGo(IPlayer rider)
    {
        rider.Destroying -= LetGo;
        _vehicle!.ClientUpdatables.Remove(this);
        (_rider, _vehicle) = (null, null);
    }
}
