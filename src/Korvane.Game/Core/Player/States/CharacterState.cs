using Korvane.Game.Infrastructure.Animation;
using Quillon.Animation;

namespace Korvane.Game.Core.Player.States;

/// <summary>
/// One way to move a body: it plays the clips, says how far they carry the body, and reports their marked moments.
/// Every person has all states and is in one of them. What decides between them are the action states, which only the
/// local player has.
/// </summary>
public abstract class CharacterState : Component
{
    public abstract EAnimationState Type { get; }

    /// <summary>The body follows <see cref="GetCodeMotionDelta"/> instead of the steps of its clips.</summary>
    public virtual bool IsCodeControlledMotion => false;

    /// <summary>Code adds the momentum from before.</summary>
    public virtual bool UseInertiaVelocity => false;

    /// <summary>Held down on slopes and kerbs while grounded.</summary>
    public virtual bool StickToGround => true;

    public virtual bool KeepRootUpright => true;

    /// <summary>No weapon stays in them meanwhile.</summary>
    public virtual bool NeedsHands => false;

    protected IPlayer Player { get; private set; } = null!; // both are set when the body is created
    protected CustomAnimationComponent Animation { get; private set; } = null!;
    protected bool IsCurrent => Animation.CurrentState == this;

    public virtual void Enter() { }
    public virtual void Exit() { }

    /// <summary>Each frame while the body is in this state.</summary>
    public virtual void UpdateVisual() { }

    /// <summary>Attach here what only the local player needs to hear. May be called more than once.</summary>
    public virtual void InitializeOnLocalPlayer() { }

    /// <summary>The way in the world and the turn of this animation step.</summary>
    /// <param name="step">What the clips would do.</param>
    public virtual (Vector3 Motion, Quaternion Turn) GetCodeMotionDelta(RootMotion step) => (Vector3.Zero, Quaternion.Identity);

    protected override void OnCreated()
    {
        Player = Object.Get<IPlayer>();
        Animation = Object.Get<CustomAnimationComponent>();
    }

    /// <summary>Hears a marked moment of a motion on the base layer; a motion without the mark reports its end instead.</summary>
    protected void Hear(Motion motion, string mark, Action reached)
    {
        var playback = Animation.BaseLayer.Prepare(motion);
        if (playback.OnMark(mark, reached))
            return;

        Log.Warning($"{motion.Clips[0].Name} has no mark '{mark}' for {GetType().Name}, its end counts");
        playback.Ended = reached;
    }
}
