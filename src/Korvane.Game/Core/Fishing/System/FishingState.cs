using Korvane.Game.Core.Player;
using Korvane.Game.Core.Player.States;
using Korvane.Game.Core.WaterSystem;
using Quillon.Animation;
using Quillon.Physics;

namespace Korvane.Game.Core.Fishing.System;

/// <summary>Stands by the water with a rod in the hand. The fishing system says what happens.</summary>
public sealed class FishingState : CharacterState
{
    private const string LineOut = "LineOut";

    // Metres ahead. Behind a wall the float is only seen far out; on a narrow river it falls nearer.
    private static readonly Vector2 Far = new(22, 25), Near = new(5, 21);

    private HandHold _hand = null!; // set when the body is created
    private GameObject? _rod; // while the body is in this state
    private FishingLine? _line; // likewise

    public override EAnimationState Type => EAnimationState.Fishing;

    public required IReadOnlyDictionary<EInteractionState, Motion> StateTransitions { get; init; }

    /// <summary>Makes a rod, with or without a <see cref="FishingLine"/>.</summary>
    public required Func<GameObject> Rod { get; init; }

    public event Action? Entered;

    /// <summary>The body does something else now.</summary>
    public event Action? Disabled;

    /// <summary>Null when there is nothing to show, or the body isn't fishing.</summary>
    public Playback? SetSubState(EInteractionState state)
    {
        if (_rod is null || !StateTransitions.TryGetValue(state, out var motion))
            return null;

        var playback = Animation.BaseLayer.Play(motion);
        if (state == EInteractionState.CastFishingRod)
            playback.OnMark(LineOut, ThrowLine);
        else if (state != EInteractionState.Empty && _line is { IsOut: false })
            ThrowLine(); // whoever came by later hasn't seen the throw
        if (state is EInteractionState.StartPull or EInteractionState.Pull)
            _line?.Pull();
        return playback;
    }

    public override void Enter()
    {
        _hand.Take(EPropSlot.RightHand, _rod = Rod());
        _line = _rod.FindInChildren<FishingLine>();
        Entered?.Invoke();
    }

    public override void Exit()
    {
        _hand.GiveBack();
        _rod?.Destroy();
        (_rod, _line) = (null, null);
        Disabled?.Invoke();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        _hand = new HandHold(Object.Get<PlayerPropSlots>(), EHandUse.Activity);
    }

    private void ThrowLine()
    {
        if (Host.TryGet<PhysicsWorld>(out var physics))
            _line?.Throw(WaterSurface.FindAhead(physics, Transform, Far) ?? WaterSurface.FindAhead(physics, Transform, Near) ?? Transform.Position + Transform.Forward * Near.X);
    }
}
