namespace Korvane.Game.Core.Fishing.System;

public enum EInteractionState
{
    Empty = 0,
    CastFishingRod = 1,
    Idle = 2,
    StartPull = 3,
    Pull = 4,
}
