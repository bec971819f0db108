namespace Korvane.Game.Core.Player;

public enum ESwimmingState
{
    None = 0,
    Swimming = 1,

    /// <summary>Floats without moving.</summary>
    Ragdoll = 2,

    /// <summary>Comes to and is about to swim again.</summary>
    BlendAnimation = 3,
}
