namespace Korvane.Game.Infrastructure.Network;

/// <summary>What a server can put into the city. The numbers are the protocol. New features need none: see <see cref="NetworkedKind"/>.</summary>
public enum ENetworkObject : uint
{
    Player = 1,
    NetworkTime = 2,
    ExitMarker = 3,

    /// <summary>A player with a woman's body. Everything shared is the same.</summary>
    PlayerWoman = 20,
    Car = 4,
    PartialCar = 5,
    Motorcycle = 6,

    /// <summary>Its wheels are bodies of their own.</summary>
    JointMotorcycle = 16,

    Sky = 7,
    TriggerPoint = 10,

    /// <summary>Waits for a press of the interaction key.</summary>
    InteractionTriggerPoint = 11,
}
