using Korvane.Game.Core.Player;
using Korvane.Game.Core.Player.States;
using Quillon;
using Quillon.Animation;

namespace Korvane.Game.Core.Fishing.System;

/// <summary>Stands by the water with a rod in the hand. The fishing system says what happens.</summary>
public sealed class FishingState : CharacterState
{
    private HandHold _hand = null!; // set when the body is created
    private GameObject? _rod; // while the body is in this state

    public override EAnimationState Type => EAnimationState.Fishing;

    public required IReadOnlyDictionary<EInteractionState, Motion> StateTransitions { get; init; }
    public required Func<GameObject> Rod { get; init; }

    public event Action? Entered;

    /// <summary>The body does something else now.</summary>
    public event Action? Disabled;

    /// <summary>Null when there is nothing to show, or the body isn't fishing.</summary>
    public Playback? SetSubState(EInteractionState state) =>
        _rod is not null && StateTransitions.TryGetValue(state, out var motion) ? Animation.BaseLayer.Play(motion) : null;

    public override void Enter()
    {
        _hand.Take(EPropSlot.RightHand, _rod = Rod());
        Entered?.Invoke();
    }

    public override void Exit()
    {
        _hand.GiveBack();
        _rod?.Destroy();
        _rod = null;
        Disabled?.Invoke();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        _hand = new HandHold(Object.Get<PlayerPropSlots>(), EHandUse.Activity);
    }
}
