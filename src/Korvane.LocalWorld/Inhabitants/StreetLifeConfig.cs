namespace Korvane.LocalWorld.Inhabitants;

public sealed record StreetLifeConfig
{
    /// <summary>People are about within so many metres of a player.</summary>
    public float PeopleReach { get; init; } = 95;

    /// <summary>They are as many as on so many squares of 100 × 100 m: a little closer together where somebody looks.</summary>
    public float Hectares { get; init; } = 4;

    /// <summary>Whoever is farther from every player is needed elsewhere. Less than players can see.</summary>
    public float ForgottenBeyond { get; init; } = 165;

    /// <summary>Nobody turns up out of thin air nearer than this in front of a player, or behind the player's back.</summary>
    public float AppearsInFront { get; init; } = 80;

    public float AppearsBehind { get; init; } = 40;

    public int MostPeopleNearPlayer { get; init; } = 50;
    public float WalkSpeed { get; init; } = 1.35f;

    /// <summary>How much faster or slower than that some walk.</summary>
    public float WalkSpeedSpread { get; init; } = 0.2f;

    public float MinSecondsBetweenWhims { get; init; } = 12;
    public float MaxSecondsBetweenWhims { get; init; } = 60;
}
