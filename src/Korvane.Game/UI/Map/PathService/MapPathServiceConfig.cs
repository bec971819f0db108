namespace Korvane.Game.UI.Map.PathService;

/// <summary>Metres and seconds. "Flat" distances are those on a map.</summary>
public sealed record MapPathServiceConfig
{
    /// <summary>Nobody is led to a place that is nearer.</summary>
    public float DistanceToArriving { get; init; } = 10;

    /// <summary>Flat distance within which the player is there.</summary>
    public float MaxDistanceToPathCompleting { get; init; } = 10;

    /// <summary>Above or below the goal that still counts as its level.</summary>
    public float ArrivalHeightTolerance { get; init; } = 5;

    public float TrackPlayerPositionFrequency { get; init; } = 0.5f;

    /// <summary>Nobody needs a line that is shorter.</summary>
    public float MaxLineLength { get; init; } = 50;

    /// <summary>A route that begins nearer than this draws no line.</summary>
    public float MaxDistanceToCalculatePath { get; init; } = 50;

    /// <summary>Who has passed the end of the way within this distance of the goal needs no line either.</summary>
    public float OffsetToTarget { get; init; } = 50;

    /// <summary>From the end of the way; there the line has done its work.</summary>
    public float MaxDistanceToNavmeshTarget { get; init; } = 10;

    /// <summary>Beyond what makes the line go, so that it doesn't flicker.</summary>
    public float LineRestoreMargin { get; init; } = 10;

    /// <summary>Off the line by more than this, the player gets a new one.</summary>
    public float CorridorRecalculateDeviation { get; init; } = 8;

    public float CorridorRebuildCooldown { get; init; } = 0.5f;

    /// <summary>Where along the line the player is looked for, around the place before.</summary>
    public int CorridorBackScanSegments { get; init; } = 4;

    public int CorridorForwardScanSegments { get; init; } = 48;

    /// <summary>How far from any way the player, and a goal, may lie.</summary>
    public float NavmeshMaxDistance { get; init; } = 21_000;

    public float TargetNavmeshFallbackDistance { get; init; } = 2_000;

    /// <summary>A search for the nearest way looks this much further each time.</summary>
    public float NavmeshSearchGrowth { get; init; } = 4;

    public float PlayerLevelProbeRadius { get; init; } = 3;
    public float PlayerSnapRadius { get; init; } = 10;
    public float PlayerLevelTolerance { get; init; } = 3;

    /// <summary>Off the streets, another way has to be nearer by this much to become the player's.</summary>
    public float AnchorSwitchMargin { get; init; } = 10;

    public float AnchorReuseTolerance { get; init; } = 1;
    public float AnchorFreshnessDistance { get; init; } = 50;

    /// <summary>Around a goal beside the streets other ends of the way are tried; this grows with its distance from them.</summary>
    public float ReviewSearchStep { get; init; } = 6;

    public float ReviewSearchRadius { get; init; } = 18;
    public int ReviewDirections { get; init; } = 8;
    public float ReviewSampleRadius { get; init; } = 6;
    public float ReviewMaxHeightDelta { get; init; } = 4;
    public float ReviewDedupeDistance { get; init; } = 8;
    public float MaxCandidateScale { get; init; } = 40;
    public int MaxTargetCandidates { get; init; } = 6;

    /// <summary>A metre from the end of the way to the goal counts as so many, or the line would end a corner before the goal.</summary>
    public float BesideWaysCost { get; init; } = 5;

    /// <summary>Another end has to save this much, or the line would jump from one side of a house to the other.</summary>
    public float TargetSwitchMargin { get; init; } = 20;

    /// <summary>A way that can't reach the goal has to lead nearer by at least this.</summary>
    public float MinPartialProgress { get; init; } = 10;

    /// <summary>From here on the ground below the goal has been loaded, and its height is looked up.</summary>
    public float HeightResolveDistance { get; init; } = 300;

    public float HeightProbeRetryDelay { get; init; } = 5;
    public int MaxHeightProbeAttempts { get; init; } = 12;
    public float HeightRefineTolerance { get; init; } = 0.5f;

    /// <summary>On foot the line leads through yards from here on, and further where the streets end before it.</summary>
    public float WalkDistance { get; init; } = 60;

    public float LongestWalk { get; init; } = 200;

    /// <summary>A task leads up to within reach of its goal, since only its end tells that the player is there.</summary>
    public float TaskDistance { get; init; } = 3;

    internal MapPathServiceConfig ForTask => this with
    {
        DistanceToArriving = TaskDistance, MaxDistanceToPathCompleting = TaskDistance, MaxLineLength = TaskDistance,
        MaxDistanceToCalculatePath = TaskDistance, OffsetToTarget = TaskDistance, MaxDistanceToNavmeshTarget = TaskDistance, LineRestoreMargin = TaskDistance,
    };

    /// <summary>The line goes where the sign goes, not round the block.</summary>
    internal MapPathServiceConfig ForYard => this with { WalkDistance = LongestWalk };

    internal float LineRestoreDistance => Math.Max(MaxLineLength, MaxDistanceToNavmeshTarget) + LineRestoreMargin;
}
