using System.Numerics;
using Korvane.LocalWorld.Inhabitants.Pastimes;

namespace Korvane.LocalWorld.Inhabitants;

/// <summary>What somebody feels like doing. As it stands, that of a passer-by.</summary>
internal sealed record Habit
{
    public static readonly Habit OfStrangers = new();

    /// <summary>Null for who is at home wherever somebody plays.</summary>
    public Vector2? Home { get; init; }

    /// <summary>Null for as often as everybody.</summary>
    public (float Least, float Most)? SecondsBetweenWhims { get; init; }

    /// <summary>How likely a player who comes by is greeted.</summary>
    public float Friendliness { get; init; } = 0.25f;

    /// <summary>Answers null to walk on.</summary>
    public Func<Pedestrian, Pastime?> Choose { get; init; } = Whims.Choose;
}
