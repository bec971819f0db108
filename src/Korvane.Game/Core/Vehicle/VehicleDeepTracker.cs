namespace Korvane.Game.Core.Vehicle;

/// <summary>Tells a vehicle once that it has gone under, and that it is out of all water again.</summary>
public sealed class VehicleDeepTracker : DeepTracker
{
    private readonly IVehicle _vehicle;

    public VehicleDeepTracker(IVehicle vehicle) : base(vehicle.TriggerDetector)
    {
        _vehicle = vehicle;
        if (IsInWater)
            StartDeepTracking();
    }

    protected override bool IsDeepReached() => CalculateWaterLevel(_vehicle.Transform.Position) >= _vehicle.Model.GetSinkPoint().Y;

    protected override void OnDeepReached()
    {
        StopDeepTracking();
        _vehicle.SetSink(true);
    }

    protected override void OnWaterExited()
    {
        base.OnWaterExited();
        _vehicle.SetSink(false);
    }
}
