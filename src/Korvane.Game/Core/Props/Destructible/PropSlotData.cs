namespace Korvane.Game.Core.Props.Destructible;

public enum EPropState
{
    Dormant = 0,
    Knocked = 1,
    Dead = 2,
}

/// <summary>What it takes to knock a thing over, and what happens then.</summary>
public sealed record PropSlotData
{
    /// <summary>Kilograms.</summary>
    public float Mass { get; init; } = 10;

    /// <summary>Somebody on foot is enough, or somebody who falls.</summary>
    public bool PlayerPushable { get; init; }

    public bool ShotThrough { get; init; }
    public bool ReceiveBulletImpact { get; init; }

    /// <summary>The smallest blow that knocks it over, in newton seconds.</summary>
    public float KnockImpulse { get; init; } = 5;

    /// <summary>How much of a vehicle's speed it takes, beside what its mass says.</summary>
    public float VehicleResistance { get; init; } = 1;

    /// <summary>
    /// A piece of a fence. It would wedge itself between the car that broke it out and the next piece, and spin the car
    /// round, so that car doesn't touch it again.
    /// </summary>
    public bool IsLong { get; init; }

    /// <summary>It sinks into the ground after a while. Otherwise it lies about as long as its part of the city is there.</summary>
    public bool Despawn { get; init; }

    /// <summary>Somebody puts a new one there when it has sunk.</summary>
    public bool StandsAgain { get; init; }
}
