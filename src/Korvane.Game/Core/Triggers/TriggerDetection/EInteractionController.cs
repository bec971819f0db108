namespace Korvane.Game.Core.Triggers.TriggerDetection;

/// <summary>Three things can be offered at the same time, each with its own button and key.</summary>
public enum EInteractionController
{
    None = 0,

    /// <summary>What somebody on foot can do with a place or a thing.</summary>
    Player = 1,

    /// <summary>People and vehicles.</summary>
    Special = 2,

    /// <summary>What a driver can do without getting out.</summary>
    Vehicle = 3,
}
