namespace Korvane.LocalWorld.Inhabitants;

public sealed record StreetLifeConfig
{
    /// <summary>People are about within so many metres of a player. Whoever is farther and unseen is needed elsewhere.</summary>
    public float PeopleReach { get; init; } = 75;

    /// <summary>They are as many as on so many squares of 100 × 100 m: closer together where somebody looks.</summary>
    public float Hectares { get; init; } = 4.5f;

    /// <summary>More people than that move in turns.</summary>
    public int PeopleInTurns { get; init; } = 250;

    /// <summary>With more than that, those whom nobody can watch closely take steps twice as long.</summary>
    public int PeopleInLongSteps { get; init; } = 1000;

    public int MostPeopleNearPlayer { get; init; } = 48;

    /// <summary>Behind the stalls of a market and before sentry boxes, besides them.</summary>
    public int MostPosts { get; init; } = 8;

    /// <summary>How many of them are still out in the rain.</summary>
    public float ShareInRain { get; init; } = 0.7f;

    /// <summary>From this far on somebody turns up or leaves even where a player looks.</summary>
    public float UnnoticedBeyond { get; init; } = 68;

    /// <summary>Who is farther from the nearest player finds a reason to go that way.</summary>
    public float TurnsBackBeyond { get; init; } = 20;

    /// <summary>Of those who turn up: how many are in the middle of something, walk with somebody, or run for their health.</summary>
    public float ShareBusy { get; init; } = 0.45f;

    public float ShareInPairs { get; init; } = 0.22f;
    public float ShareOfJoggers { get; init; } = 0.07f;

    /// <summary>Metres a second.</summary>
    public (float Least, float Most) WalkSpeed { get; init; } = (1.15f, 1.55f);

    public float JogSpeed { get; init; } = 3.6f;

    public (float Least, float Most) SecondsBetweenWhims { get; init; } = (14, 50);
}
