namespace Korvane.Game.Core.Player.Actions;

/// <summary>The pose that a falling body tries to hold. Sent over the network, hence the fixed numbers.</summary>
public enum EActiveRagdollAnimation
{
    None = 0,
    Protect = 1,
    Taser = 2,
    Fall = 3,
}
