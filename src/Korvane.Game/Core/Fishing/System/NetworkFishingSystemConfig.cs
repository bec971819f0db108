using Korvane.Game.Core.Minigames.FishingMinigame;
using Korvane.Game.UI.Notification;
using Quillon.Assets;

namespace Korvane.Game.Core.Fishing.System;

public sealed record NetworkFishingSystemConfig
{
    public AssetReference MinigamePrefabRef { get; init; }
    public FishingDifficultyConfig DifficultyConfig { get; init; } = new();

    /// <summary>Seconds between two requests to begin.</summary>
    public float CycleRestartTime { get; init; } = 1;

    public NotificationConfig CantFindWaterNotification { get; init; } = NotificationConfig.Warning("_fishingNoWater");

    public NotificationConfig PlayerMissingEquipment { get; init; } = NotificationConfig.Warning("_fishingNoRod");

    /// <summary>Metres before the player between which there has to be water.</summary>
    public Vector2 FrontOffsetFromPlayer { get; init; } = new(3, 9);

    /// <summary>What is heard while somebody is at it.</summary>
    public IReadOnlyDictionary<EInteractionState, string> Sounds { get; init; } = new Dictionary<EInteractionState, string>
    {
        [EInteractionState.CastFishingRod] = "event:/Fishing/Cast",
        [EInteractionState.Idle] = "event:/Fishing/Waiting",
        [EInteractionState.Pull] = "event:/Fishing/Pulling",
    };

    public string BiteSound { get; init; } = "event:/Fishing/Bite";
}
