namespace Korvane.Game.Core.Vehicle.Network;

/// <summary>How fast a vehicle is on the client that simulates it.</summary>
public interface INetworkVelocitySync
{
    Vector3 Velocity { get; }
    Vector3 AngularVelocity { get; }

    void ResetVelocity();
}
