using System.Numerics;

namespace Korvane.Plan;

/// <summary>A part of the city with ground, streets and people of its own. The English name is its id.</summary>
/// <param name="border">Survey points around it.</param>
public sealed class District(string name, string russianName, DistrictStyle style, string border, float blockWidth, float blockDepth, float turn)
{
    public string Name => name;
    public string RussianName => russianName;
    public DistrictStyle Style => style;
    public IReadOnlyList<Vector2> Border { get; } = SurveyPoints.Outline(border);

    /// <summary>Usual distance between its streets in metres.</summary>
    public Vector2 BlockSize { get; } = new(blockWidth, blockDepth);

    /// <summary>Degrees by which its streets are turned against north.</summary>
    public float Turn => turn;

    /// <summary>People on 100 × 100 m by day.</summary>
    public required float Crowd { get; init; }

    /// <summary>What is left of the crowd at night.</summary>
    public float ShareAtNight { get; init; } = 1 / 3f;

    /// <summary>Streets follow the slope instead of a grid.</summary>
    public bool FollowsSlope { get; init; }

    internal IReadOnlyList<Hill> Hills { get; init; } = [];

    /// <summary>Metres by which its corners stray from the grid.</summary>
    internal float Bend { get; init; }

    /// <summary>Nobody builds between its streets, except a shed here and there.</summary>
    internal bool HasOnlyYards { get; init; }

    public override string ToString() => Name;
}
