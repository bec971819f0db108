namespace Korvane.Game.Core.Player.States;

/// <summary>What a body is shown doing. Sent over the network, hence the fixed numbers.</summary>
public enum EAnimationState
{
    Idle = 0,
    Locomotion = 1,
    Jump = 2,
    Parkour = 4,
    Swimming = 5,
    Landing = 6,
    Vehicle = 7,
    MeleeCombat = 8,
    Flinch = 9,
    Weapon = 10,
    Fall = 11,
    GodMode = 12,
    Ragdoll = 13,
    Fishing = 14,
    Carry = 16,
    StandUp = 18,
    StartLocomotion = 19,
    EndLocomotion = 20,
    ScriptedAnimation = 25,
}
