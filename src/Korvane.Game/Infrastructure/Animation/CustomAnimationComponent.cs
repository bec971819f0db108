using Korvane.Game.Core.Player;
using Korvane.Game.Core.Player.States;
using Quillon.Animation;

namespace Korvane.Game.Infrastructure.Animation;

/// <summary>
/// How a person moves: one of the states that stand beside it on the object, over layers for the upper body and for
/// reactions. Also leads the body along while it gets into a car, and lays its bones softly from one pose into another.
/// </summary>
public sealed partial class CustomAnimationComponent : Component
{
    private readonly Dictionary<EAnimationState, CharacterState> _states = [];
    private SkeletonAnimator _animator = null!; // the three are set when the body is created
    private Pose _poseBefore = null!;
    private HandHold _bareHand = null!;

    /// <summary>A foot comes down.</summary>
    public event Action? FootstepTriggered;

    /// <summary>A swimmer's hand goes into the water.</summary>
    public event Action? StrokeTriggered;

    public LayeredAnimationManager LayeredAnimationManager { get; private set; } = null!; // set when the body is created
    public Core.Player.States.StateMachine AnimationStateMachine { get; } = new();
    public IReadOnlyDictionary<EAnimationState, CharacterState> StateMap => _states;

    /// <summary>Null until the body stands in the world.</summary>
    public CharacterState? CurrentState => AnimationStateMachine.CurrentState;

    public AnimationLayer BaseLayer => _animator.Base;
    public AnimationLayer ActionLayer => _animator.Actions;
    public AnimationLayer ReactLayer => _animator.Reactions;

    /// <summary>Seconds between two poses; more than 0 for somebody far away or out of sight.</summary>
    public float PoseInterval => _animator.Interval;

    /// <summary>Where the current clip stands in its round, from 0 up to 1.</summary>
    public float CurrentNormalizedTime => BaseLayer.Current is { } clip ? clip.NormalizedTime - MathF.Floor(clip.NormalizedTime) : 0;

    public bool IsLyingOnBack =>
        Vector3.Transform(Vector3.UnitZ, Transform.Rotation * _animator.Body.RotationOf(0)).Y >= 0;

    public T GetState<T>() where T : CharacterState => Object.Get<T>();

    public void UpdateVisual() => CurrentState?.UpdateVisual();

    /// <summary>Nothing happens when this body has no such state.</summary>
    public void ForceSetState(EAnimationState state)
    {
        if (_states.TryGetValue(state, out var found))
            AnimationStateMachine.ForceSetState(found);
    }

    /// <summary>Over whatever the legs do.</summary>
    public void PlayAdditiveAnimation(string id) => GetState<ScriptedAnimationState>().PlayAdditive(id);

    public void StopAdditiveAnimation() => GetState<ScriptedAnimationState>().StopAdditive();

    /// <summary>Off, the bones stay where they are and others may move them.</summary>
    public void SetEnabled(bool enabled) => _animator.Enabled = enabled;

    /// <summary>
    /// Moves all bones to where a motion begins. Only while the component is switched off, or what plays wins.
    /// </summary>
    public async Task MoveBonesForAnimationAsync(float blendSeconds, Motion next, CancellationToken token)
    {
        var (target, shown) = (new Pose(_animator.Skeleton), new Pose(_animator.Skeleton));
        next.Clips[0].Sample(next.Start ?? 0, target);
        _poseBefore.CopyFrom(_animator.Body.Local);
        for (var share = 0f; share < 1; share += Host.Time.Delta / blendSeconds)
        {
            Pose.Blend(_poseBefore, target, share, shown);
            _animator.Show(shown);
            if (!await Host.Tasks.NextFrame(token: token).Quietly())
                return;
        }
    }

    protected override void OnCreated()
    {
        _animator = Object.Get<SkeletonAnimator>();
        _poseBefore = new Pose(_animator.Skeleton);
        LayeredAnimationManager = Object.Get<LayeredAnimationManager>();
        foreach (var state in Object.FindAllInChildren<CharacterState>(includeInactive: true))
            _states.Add(state.Type, state);
        _animator.Marked += OnMarked;
        _bareHand = new(Object.Get<PlayerPropSlots>(), EHandUse.Bare);
        AnimationStateMachine.Changed += FreeHands;
    }

    // The states have been created by now.
    protected override void OnFirstActive() => ForceSetState(EAnimationState.Idle);

    protected override void OnDestroyed() => StopMove();

    private void FreeHands(CharacterState state)
    {
        if (state.NeedsHands)
            _bareHand.Take(EPropSlot.RightHand);
        else
            _bareHand.GiveBack();
    }

    private void OnMarked(Playback clip, string mark)
    {
        if (clip.TargetWeight == 0)
            return; // what fades out steps at the same moment

        if (mark == "Footstep")
            FootstepTriggered?.Invoke();
        else if (mark == "Splash")
            StrokeTriggered?.Invoke();
    }
}
