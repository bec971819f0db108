/*
 * Holds the bounds for each way to climb together with the settings of the obstacle detector, and
 * finds a way's bounds by its type.
 */
using Korvane.Game.Core.Player.Actions.Parkour.Actions;
using Korvane.Game.Core.Player.Actions.Parkour.Configs;

namespace Korvane.Game.Core.Player.Actions.Parkour;

public sealed record ParkourContainerConfig
{
    /// <summary>The ways over a low wall end just above the highest one: many are exactly 1.5 m high.</summary>
    public IReadOnlyList<ParkourConfig> Configs { get; init; } =
    [
        new(EParkourType.Vault) { MinHeight = 0.35f, MaxHeight = 1.51f },
        new(EParkourType.GetUp) { MinHeight = 0.35f, MaxHeight = 1.51f },
        new(EParkourType.ClimbUp) { MinHeight = 1.5f, MaxHeight = 3 },
        new(EParkourType.Grab) { MaxDistance = 0.5f, MinHeight = 1.3f, MaxHeight = 3 },
    ];

    public ParkourObstacleDetectorConfig ParkourObstacleDetectorConfig { get; init; } = new();

    /// <summary>
    /// The first entry of a type counts. ParkourAction asks for its four types in its constructor,
    /// so a list that lacks one fails there and not in the middle of a climb.
    /// </summary>
    public ParkourConfig GetParkourByType(EParkourType type) =>
        Configs.FirstOrDefault(config => config.Type == type)
        ?? throw new InvalidOperationException($"Nothing says when to {type}");
}
