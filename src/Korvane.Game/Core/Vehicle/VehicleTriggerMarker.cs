using Korvane.Game.Core.Triggers.TriggerDetection;

namespace Korvane.Game.Core.Vehicle;

/// <summary>On the vehicle's model; people who come near find the vehicle through it.</summary>
public sealed class VehicleTriggerMarker : TriggerMarker
{
    /// <summary>Null until the vehicle can be used.</summary>
    public IVehicle? Vehicle { get; private set; }

    public override bool IsPassing => Vehicle?.Rigidbody.Velocity.LengthSquared() > 1;

    /// <summary>Its name, since others may stand beside it.</summary>
    public override string? OfferKey => NameKey;

    public string? NameKey { get; init; }

    public void Initialize(IVehicle vehicle)
    {
        Vehicle = vehicle;
        Collider.Enabled = true;
    }

    protected override void OnCreated() => Collider.Enabled = false;
}
