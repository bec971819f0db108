namespace Korvane.Game.Core.Triggers;

/// <summary>What a local trigger looks like and who notices it. Sent over the network, hence the fixed numbers.</summary>
public enum ETriggerType
{
    Default = 0,

    /// <summary>For somebody in a vehicle.</summary>
    VehiclePoint = 1,

    /// <summary>Waits for a press of the interaction key.</summary>
    LocalInteraction = 2,

    DefaultWithNoBottom = 3,
}

/// <summary>A trigger that exists for one player only.</summary>
/// <param name="Radius">For the server's checks; what the player sees has the size of its template.</param>
/// <param name="Retry">Reports again and again while the player stays inside.</param>
public readonly record struct TriggerNetworkData(string Id, Vector3 Position, ETriggerType Type, float Radius, bool Retry);
