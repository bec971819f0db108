using Korvane.Game.Core.Jobs.CarryJobs;
using Korvane.Game.Core.Player.ScriptedAnimation;
using Quillon.Animation;

namespace Korvane.Game.Core.Player.States;

/// <summary>Does something with a name, with what belongs to it in the hands.</summary>
public sealed class ScriptedAnimationState : CharacterState
{
    private ScriptedAnimationHandlers _handlers = null!, _upperHandlers = null!; // set when the body is created
    private HandHold _hand = null!; // like them: an arm that waves or phones holds no weapon
    private Action<string>? _show; // kept, since people begin and end something all the time

    public override EAnimationState Type => EAnimationState.ScriptedAnimation;
    public override bool NeedsHands => true;

    public required ScriptedAnimationConfig Config { get; init; }

    /// <summary>The motion of an animation; null when this body doesn't know it.</summary>
    public required Func<string, Motion?> Motions { get; init; }

    /// <summary>A clip that doesn't repeat is over.</summary>
    public event Action? AnimationEnded;

    /// <summary>The same for a gesture of the upper body, with its name.</summary>
    public event Action<string>? AdditiveEnded;

    public override void Enter()
    {
        if (Player.IsLocalPlayer)
            return; // the action says what to play

        Player.SyncClientData.ScriptedAnimationChanged += _show;
        Play(Player.SyncClientData.ScriptedAnimationId);
    }

    public override void Exit()
    {
        Player.SyncClientData.ScriptedAnimationChanged -= _show;
        _handlers.EndCurrent();
    }

    public void Play(string id)
    {
        if (Config.Find(id) is null || Motions(id) is not { } motion)
            return;

        Animation.BaseLayer.PreparePassing(motion);
        var playback = Animation.LayeredAnimationManager.PlayBase(motion);
        playback.Ended = Player.IsLocalPlayer && !motion.Clips[0].Loops ? EndOf(playback) : null;
        _handlers.Begin(id, playback);
    }

    public void PlayAdditive(string id)
    {
        if (Config.Find(id) is null || FindAdditive(id) is not { } motion)
            return;

        _hand.Take(EPropSlot.RightHand);
        _upperHandlers.EndCurrent(); // first: a load that gets the hand back for a moment moves both arms
        var playback = Animation.LayeredAnimationManager.PlayAction(motion, motion.FadeSeconds);
        playback.Ended = Player.IsLocalPlayer && !motion.Clips[0].Loops ? EndOf(id) : null;
        _upperHandlers.Begin(id, playback);
    }

    public void StopAdditive()
    {
        Animation.LayeredAnimationManager.FadeOutUpperBody(); // first: whoever gets the hand back moves the arms again
        _upperHandlers.EndCurrent();
        _hand.GiveBack();
    }

    /// <summary>A load stays on the left arm meanwhile.</summary>
    private Motion? FindAdditive(string id) => (Player.SyncClientData.CarryState == ECarryState.Hold ? Motions($"{id}_laden") : null) ?? Motions(id);

    /// <summary>Between two that are the same lies a moment without a name, and the second one begins at its beginning.</summary>
    private void Show(string id)
    {
        if (id.Length == 0)
            Animation.GetState<IdleState>().Enter();
        else
            Play(id);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        _show = Show;
        _handlers = new ScriptedAnimationHandlers(Object.Get<PlayerPropSlots>(), Config);
        _upperHandlers = new ScriptedAnimationHandlers(Object.Get<PlayerPropSlots>(), Config);
        _hand = new HandHold(Object.Get<PlayerPropSlots>(), EHandUse.Bare);
    }

    protected override void OnFirstActive()
    {
        Animation.BaseLayer.ReservePassing(3); // one fades out, one in, and the next interrupts them
        Animation.ActionLayer.ReservePassing(2);
        _handlers.AskForServices();
        _upperHandlers.AskForServices();
    }

    /// <summary>Early enough to save what is in the hands for the next one.</summary>
    protected override void OnDestroying()
    {
        _handlers.EndCurrent();
        _upperHandlers.EndCurrent();
    }

    /// <summary>On its own, like the next: what the lambda holds would be allocated for everybody else too.</summary>
    private Action EndOf(string gesture) => () => AdditiveEnded?.Invoke(gesture);

    private Action EndOf(Playback playback) => () =>
    {
        playback.Ended = null;
        AnimationEnded?.Invoke();
    };
}
