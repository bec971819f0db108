using System.Diagnostics.CodeAnalysis;
using Korvane.Game.Core.Player.Actions;
using Korvane.Game.Infrastructure.References;
using Korvane.Game.Meta.Shared;
using Quillon.Assets;

namespace Korvane.Game.Core.Jobs.CarryJobs;

/// <summary>Where things are carried from and to, and what for.</summary>
public sealed record CarryJobsConfig
{
    public IReadOnlyList<JobInfo> JobsInfo { get; init; } = [];

    /// <summary>With a <see cref="Triggers.TriggerPoint.CarryJobTrigger"/> on its root, like the other.</summary>
    public AssetReference StartTriggerPoint { get; init; }

    public AssetReference EndTriggerPoint { get; init; }

    /// <summary>Seconds; whoever is faster has not played.</summary>
    public float MinMinigameDuration { get; init; } = 1.5f;

    /// <summary>Metres a second; nobody carries anything faster.</summary>
    public float MaxDeliverySpeed { get; init; } = 10;

    public string GroupName { get; init; } = "";

    /// <summary>What a player can do with a load in the arms.</summary>
    public IReadOnlyList<Type> CompatibleStates { get; init; } =
        [typeof(CarryState), typeof(IdleState), typeof(StartLocomotionState), typeof(LocomotionState), typeof(EndLocomotionState)];

    public bool TryGetJobInfo(EJobType jobType, [NotNullWhen(true)] out JobInfo? jobInfo) =>
        (jobInfo = JobsInfo.FirstOrDefault(info => info.JobType == jobType)) is not null;
}

public sealed record JobInfo(EJobType JobType)
{
    /// <summary>Played at the delivery.</summary>
    public AssetReference MinigamePrefab { get; init; }

    public IReadOnlyList<ItemIdReference> Items { get; init; } = [];

    /// <summary>One point after the other, instead of all at once.</summary>
    public bool RandomSelectStartPoint { get; init; }

    /// <summary>Metres; larger than the point itself.</summary>
    public float MaxDistanceToStartPoint { get; init; } = 4;

    /// <summary>Others know a point by its place in this list.</summary>
    public IReadOnlyList<TriggerData> StartPoints { get; init; } = [];

    public bool RandomSelectEndPoint { get; init; }
    public float MaxDistanceToEndPoint { get; init; } = 6;
    public IReadOnlyList<TriggerData> EndPoints { get; init; } = [];

    public IReadOnlyList<uint> ItemsIds => [.. Items.Select(static item => item.Id)];
}
