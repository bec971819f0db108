namespace Korvane.Game.Core.Vehicle.Network;

/// <summary>A motorcycle has no springs of its own while it follows, so nothing may pull it down.</summary>
public sealed class ReconcilingMotoNetworkTransform : ReconcilingVehicleNetworkTransform, IFixedUpdate
{
    public ReconcilingMotoNetworkTransform() => Config = ReconcilingConfig.Motorcycle;

    void IFixedUpdate.FixedUpdate(float delta)
    {
        Body?.UsesGravity = !IsReconciling;
        FixedUpdate(delta);
        if (IsReconciling && !HasTarget) // it hangs still until it hears where to go
            (Body!.Velocity, Body.AngularVelocity) = (Vector3.Zero, Vector3.Zero);
    }
}
