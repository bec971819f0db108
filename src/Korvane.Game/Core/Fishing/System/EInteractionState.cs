namespace Korvane.Game.Core.Fishing.System;

/// <summary>What somebody does with a rod. Sent over the network, hence the fixed numbers.</summary>
public enum EInteractionState
{
    Empty = 0,
    CastFishingRod = 1,
    Idle = 2,
    StartPull = 3,
    Pull = 4,
}
