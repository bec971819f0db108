using Korvane.Game.Core.Jobs.CarryJobs;
using Quillon.Animation;

namespace Korvane.Game.Core.Player.States;

/// <summary>
/// Picks a thing up, holds it and puts it down. Once it is held, the hands keep holding it whatever the body does.
/// </summary>
public sealed class CarryState : CharacterState
{
    private IPortable? _item;
    private HandHold _right = null!, _left = null!; // set when the body is created
    private bool _isHolding;

    public override EAnimationState Type => EAnimationState.Carry;

    public required Motion Pick { get; init; }
    public required Motion Hold { get; init; }
    public required Motion Drop { get; init; }
    public required HoldItemPoint HoldItemPoint { get; init; }

    /// <summary>On the way down or up again; the feet have to wait.</summary>
    public bool IsBending { get; private set; }

    public event Action? ItemReleased;

    public override void InitializeOnLocalPlayer()
    {
        Hear(Pick, "PickItem", ShowItem);
        Animation.BaseLayer.Prepare(Pick).Ended = OnPicked;
        Hear(Drop, "DropItem", ReleaseItem);
        Animation.BaseLayer.Prepare(Drop).Ended = OnDropped;
    }

    public void PlaceItem(IPortable item)
    {
        _item = item;
        HoldItemPoint.PlaceItem(item);
    }

    public void PlayPick()
    {
        IsBending = true;
        Animation.LayeredAnimationManager.PlayBase(Pick);
        HoldOn(); // or a fall in the middle of it would leave the load in the air
        Tell(ECarryState.Pick);
    }

    public void PlayHold()
    {
        HoldOn(); // first: a weapon that leaves the hands takes its pose along
        Animation.LayeredAnimationManager.PlayHands(Hold);
    }

    public void PlayDrop()
    {
        IsBending = true;
        Animation.LayeredAnimationManager.FadeOutHands();
        Animation.LayeredAnimationManager.PlayBase(Drop);
        Tell(ECarryState.Drop);
    }

    /// <summary>Lets go at once of what is held or being picked up.</summary>
    public void BreakHolding()
    {
        if (!_isHolding)
            return;

        Animation.LayeredAnimationManager.FadeOutHands();
        ReleaseItem();
        FinishDrop();
        if (Player.SyncClientData.AdditiveAnimationId is { Length: > 0 } gesture)
            Animation.PlayAdditiveAnimation(gesture); // the arms that phone have let go as well
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        var hands = Object.Get<PlayerPropSlots>();
        (_right, _left) = (new(hands, EHandUse.Activity), new(hands, EHandUse.Activity));
        _right.Changed += OnHandChanged;
    }

    /// <summary>A phone that had the hand meanwhile has moved both arms.</summary>
    private void OnHandChanged()
    {
        if (_right.IsShown && Player.SyncClientData.CarryState == ECarryState.Hold)
            Animation.LayeredAnimationManager.PlayHands(Hold);
    }

    private void ShowItem()
    {
        if (!_isHolding)
            return;

        _item?.Show();
        Tell(EItemState.Shown);
    }

    private void ReleaseItem()
    {
        HoldItemPoint.ReleaseItem();
        Tell(EItemState.Hidden);
    }

    private void OnPicked()
    {
        IsBending = false;
        if (!IsCurrent)
            return; // the clip ends while it fades into something else

        Player.ActionStateMachine?.TryEnterMotionStates();
        if (!_isHolding)
            return; // it was lost on the way up

        PlayHold();
        Tell(ECarryState.Hold);
    }

    private void OnDropped()
    {
        IsBending = false;
        if (!IsCurrent)
            return;

        Player.ActionStateMachine?.TryEnterMotionStates();
        FinishDrop();
    }

    private void HoldOn()
    {
        if (_isHolding)
            return;

        _isHolding = true;
        _right.Take(EPropSlot.RightHand);
        _left.Take(EPropSlot.LeftHand);
    }

    private void FinishDrop()
    {
        _item = null;
        _isHolding = false;
        _right.GiveBack();
        _left.GiveBack();
        ItemReleased?.Invoke();
        Tell(EItemState.Destroyed);
        Tell(ECarryState.None);
    }

    private void Tell(ECarryState state)
    {
        if (Player.IsLocalPlayer)
            Player.SyncClientData.CarryState = state;
    }

    private void Tell(EItemState state)
    {
        if (Player.IsLocalPlayer)
            Player.SyncClientData.CarryItemState = state;
    }
}
