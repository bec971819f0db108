using Korvane.Game.Core.Player.States;
using Korvane.LocalWorld.Console;
using Korvane.LocalWorld.Extras;
using Quillon;
using Quillon.Scopes;
using Quillon.Tasks;

namespace Korvane.LocalWorld.Health;

/// <summary>Strangers who have collapsed and wait for first aid.</summary>
public sealed class Casualties(Errands errands, ConsoleWords words, FrameTasks tasks) : IScopeStart
{
    private const double PatienceSeconds = 120, GetUpSeconds = 2.2, ThanksSeconds = 2;
    private const float Ahead = 2, WalkSpeed = 1.3f;

    private readonly Dictionary<uint, CancellationTokenSource> _lying = [];

    public void OnScopeStart() => words.Add("casualty", "casualty: somebody collapses and needs first aid", call =>
    {
        var place = call.Player.Position + call.Player.Object!.Transform.Forward * Ahead;
        tasks.Detach(CollapseAsync(errands.Call(place)));
    });

    public void Revive(uint netId)
    {
        if (_lying.TryGetValue(netId, out var waiting))
            waiting.Cancel();
    }

    private async Task CollapseAsync(Extra called)
    {
        using var person = called;
        using var waiting = new CancellationTokenSource();
        await tasks.Delay(1); // seen standing first
        _lying.Add(person.NetId, waiting);
        person.State.IsKnocked = true;
        person.Body.Show(EAnimationState.Ragdoll);

        var isHelped = !await tasks.Delay(PatienceSeconds, waiting.Token).Quietly();
        _lying.Remove(person.NetId);
        person.State.IsKnocked = false;
        person.Body.Show(EAnimationState.StandUp);
        await tasks.Delay(GetUpSeconds);
        person.Body.ShowDoing(isHelped ? "thumbs_up" : "shrug");
        await tasks.Delay(ThanksSeconds);
        await person.GoAsync(errands.FindWayTo(person.Body.Position).Reverse(), WalkSpeed, CancellationToken.None);
    }
}
