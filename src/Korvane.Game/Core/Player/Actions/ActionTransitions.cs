using Korvane.Game.Core.Player.States;
using State = Korvane.Game.Core.Player.States.EAnimationState;

namespace Korvane.Game.Core.Player.Actions;

/// <summary>
/// What may follow what. A gap here makes players deaf to a key; a line too much can cut an animation short in its first
/// frame. So steps never lead to first steps, and a stop doesn't lead to a stand before its clip is over.
/// </summary>
public static class ActionTransitions
{
    /// <summary>Whoever stands or walks may begin all these.</summary>
    private static readonly State[] FromGround =
    [
        State.Jump, State.Parkour, State.Swimming, State.Vehicle, State.MeleeCombat, State.Flinch, State.Weapon, State.Fall,
        State.Ragdoll, State.Fishing, State.Carry, State.ScriptedAnimation,
    ];

    /// <summary>The way back to ordinary movement.</summary>
    private static readonly State[] Motion = [State.Idle, State.StartLocomotion, State.Fall];

    public static IReadOnlyList<ActionStateConfig> Default { get; } =
    [
        Row(State.Idle, [State.StartLocomotion, .. FromGround]),
        Row(State.StartLocomotion, [State.Idle, .. FromGround]),
        Row(State.Locomotion, [State.Idle, .. FromGround]),
        Row(State.EndLocomotion, [State.StartLocomotion, .. FromGround]),
        Row(State.Landing, [.. Motion, .. FromGround]),
        Row(State.Jump, [.. Motion, State.Swimming, State.Ragdoll]),
        Row(State.Fall, [.. Motion, State.Swimming, State.Ragdoll]),
        Row(State.Parkour, [.. Motion, State.Ragdoll]),
        Row(State.Swimming, [.. Motion, State.Vehicle]),
        Row(State.Vehicle, [.. Motion, State.Ragdoll]),
        Row(State.Flinch, [.. Motion, State.Swimming, State.Ragdoll]),
        Row(State.StandUp, [.. Motion, State.Swimming, State.Ragdoll]),
        Row(State.GodMode, Motion),
        Row(State.Carry, [.. Motion, State.Swimming, State.Ragdoll, State.ScriptedAnimation]),
        Row(State.Fishing, [.. Motion, State.Flinch, State.Ragdoll, State.ScriptedAnimation]),

        // These may follow themselves: blow after blow, a knockdown in the middle of a fall, one gesture after another.
        Row(State.MeleeCombat, [.. Motion, State.Swimming, State.Ragdoll, State.MeleeCombat, State.Flinch]),
        Row(State.Ragdoll, State.Idle, State.Swimming, State.Ragdoll, State.StandUp),
        Row(State.Weapon, [.. Motion, State.Flinch, State.Jump, State.Parkour, State.Swimming, State.Vehicle, State.Weapon, State.Ragdoll, State.Carry,
            State.ScriptedAnimation]),
        Row(State.ScriptedAnimation, [.. Motion, State.Swimming, State.Vehicle, State.Flinch, State.Weapon, State.Ragdoll, State.Fishing,
            State.Carry, State.ScriptedAnimation]),
    ];

    private static ActionStateConfig Row(State from, params State[] to) => new() { Type = from, Transitions = to };
}
