/*
 * Plays the scene of a stranger who collapses, waits for help and walks away. The console word
 * starts one in front of the player, and other callers can pass their own person and callbacks.
 * Knockdowns holds whether the person is lying, so CollapseAsync notices help by watching that
 * state.
 */
using Korvane.Game.Core.Player.States;
using Korvane.LocalWorld.Infrastructure.Console;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Inhabitants.Extras;
using Quillon;
using Quillon.Scopes;
using Quillon.Tasks;

namespace Korvane.LocalWorld.Health;

/// <summary>Strangers who have collapsed and wait for first aid.</summary>
public sealed class Casualties(Errands errands, Knockdowns knockdowns, ConsoleWords words, FrameTasks tasks, Clock time) : IScopeStart
{
    private const double PatienceSeconds = 120, GetUpSeconds = 2.2, ThanksSeconds = 2;
    private const float Ahead = 2, WalkSpeed = 1.3f;

    public void OnScopeStart() => words.Add("casualty", "casualty: somebody collapses and needs first aid", call =>
    {
        var place = call.Player.Position + call.Player.Object!.Transform.Forward * Ahead;
        tasks.Detach(CollapseAsync(errands.Call(place), PatienceSeconds));
    });

    /// <summary>They lie there until somebody helps or their patience ends, then walk off.</summary>
    public async Task CollapseAsync(Extra called, double patienceSeconds, Action<Person>? fallen = null, Action? risen = null)
    {
        // The method takes over the person it is given and disposes of them at the end, also when
        // something throws.
        using var person = called;
        await tasks.Delay(1); // seen standing first
        person.Body.Show(EAnimationState.Ragdoll);
        // Comes before the callback, so that whoever is told already finds the person lying.
        knockdowns.Collapse(person.Person);
        fallen?.Invoke(person.Person);

        var end = time.RealTime + patienceSeconds;
        await tasks.Until(() => !knockdowns.IsLying(person.Person) || time.RealTime > end);
        // Must be asked before Revive, which ends the lying in either case; afterwards everybody
        // would seem to have been helped.
        var isHelped = !knockdowns.IsLying(person.Person);
        knockdowns.Revive(person.Person);
        risen?.Invoke();
        person.Body.Show(EAnimationState.StandUp);
        await tasks.Delay(GetUpSeconds);
        person.Body.ShowDoing(isHelped ? "thumbs_up" : "shrug");
        await tasks.Delay(ThanksSeconds);
        // The way leads to the body, so it is walked in reverse to leave.
        await person.GoAsync(errands.FindWayTo(person.Body.Position).Reverse(), WalkSpeed, CancellationToken.None);
    }
}
