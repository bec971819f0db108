/*
 * Checks the table of allowed transitions between the player's animation states. Both tests ask
 * Leads, which looks up the state being left and searches its direct transitions for the next one.
 * One test goes through the whole enum, the other pins single pairs that are easy to break when
 * the table is edited.
 */
using Korvane.Game.Core.Player.Actions;
using Korvane.Game.Core.Player.States;

namespace Korvane.Game.Tests.Player;

public sealed class ActionTransitionTests
{
    /// <summary>
    /// Shared by all cases, which only read it.
    /// </summary>
    private static readonly PlayerActionStateMachineConfig Config = new();

    [Fact]
    public void Everything_leads_back_to_a_stand()
    {
        // Only direct ways count. What remains after Except are the states without a step to Idle:
        // Idle itself and EndLocomotion. A new enum value has to list Idle among its transitions,
        // or this test fails.
        var ends = Enum.GetValues<EAnimationState>().Where(state => Leads(state, EAnimationState.Idle));
        Assert.Equal([EAnimationState.Idle, EAnimationState.EndLocomotion], Enum.GetValues<EAnimationState>().Except(ends));
    }

    /// <summary>
    /// Pairs have a direction, and a state may follow itself only where its own transitions name
    /// it: Ragdoll to Ragdoll is allowed, Jump to Jump is not.
    /// </summary>
    [Theory]
    [InlineData(EAnimationState.Locomotion, EAnimationState.StartLocomotion, false, Label = "steps never begin anew")]
    [InlineData(EAnimationState.EndLocomotion, EAnimationState.Idle, false, Label = "a stop plays to its end")]
    [InlineData(EAnimationState.EndLocomotion, EAnimationState.StartLocomotion, true, Label = "but new input ends it")]
    [InlineData(EAnimationState.MeleeCombat, EAnimationState.MeleeCombat, true, Label = "blow after blow")]
    [InlineData(EAnimationState.Ragdoll, EAnimationState.Ragdoll, true, Label = "a knockdown replaces a fall, or the player gets up")]
    [InlineData(EAnimationState.ScriptedAnimation, EAnimationState.ScriptedAnimation, true, Label = "lying follows lying down")]
    [InlineData(EAnimationState.Ragdoll, EAnimationState.MeleeCombat, false, Label = "nobody fights lying down")]
    [InlineData(EAnimationState.Jump, EAnimationState.Jump, false, Label = "nobody jumps in the air")]
    [InlineData(EAnimationState.Swimming, EAnimationState.Jump, false, Label = "nor in the water")]
    [InlineData(EAnimationState.Vehicle, EAnimationState.Weapon, false, Label = "a driver needs both hands")]
    [InlineData(EAnimationState.Fall, EAnimationState.Ragdoll, true, Label = "a long fall ends on the ground")]
    public void What_may_follow_what(EAnimationState from, EAnimationState to, bool isAllowed) => Assert.Equal(isAllowed, Leads(from, to));

    private static bool Leads(EAnimationState from, EAnimationState to) => Config.GetConfigFor(from).Transitions.Contains(to);
}
