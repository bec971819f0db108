/*
 * Shows a call as a bar that holds the portrait and one of two rows, for a call coming in or one
 * under way. Clicks travel outward as events from the rows through this view, and state comes back
 * in through the setters. The sign below the bar only raises DisplayPerformed; the bar moves once
 * Show or Hide is called. Each move goes through PlayMoveAnimation, which also steps aside for
 * what stands at the left or right.
 */
using Korvane.Game.Meta.Phone.Services;
using Korvane.Game.UI.Design;
using Korvane.Game.UI.GameViews;
using Korvane.Game.UI.Notification;
using Korvane.Game.UI.ViewService;
using Quillon.Interface;
using Quillon.Tweens;

namespace Korvane.Game.UI.Phone;

/// <summary>A call over the street. Its sign at the left slides it out of the way.</summary>
public sealed class CallView : BaseView, ICallView
{
    private const float SlideSeconds = 0.2f;
    private const float ClosedPosition = 56; // of 64: the sign stays in reach

    private static readonly Color Grip = Palette.Night.WithAlpha(0.82f);

    private readonly Button _displayButton;
    private readonly Portrait _avatarImage = new(size: 40);
    private readonly IncomingCallView _incomingCallView = new();
    private readonly ActiveCallView _activeCallView = new();
    private readonly Panel _bar;
    private readonly Vector2 _openedPosition;
    /// <summary>
    /// Kept so that MakeRoom can shift the bar sideways without opening or closing it.
    /// </summary>
    private bool _isSlidAway;

    public CallView()
    {
        (SharesKeys, Order) = (true, (int)EViewSortingOrder.UpperTop + 1); // above notices, whose buttons have the same keys
        Data = new BaseViewData { AnimationDuration = 0.2f, HiddenScale = 1, HiddenOffset = new Vector2(0, 30) };
        Add(_bar = new Panel
        {
            new Row(gap: 10, padding: new Edges(12, 0)) { _avatarImage, new Panel { _incomingCallView, _activeCallView }.Growing() }.At(Place.Fill()),
            (_displayButton = new Button(Icons.Get(MaterialIconKind.ChevronUp), () => DisplayPerformed?.Invoke())
            {
                Look = PhoneLooks.LookOf(new Surface { Fill = Grip, Corners = Corners.Bottom(9) }, Grip),
            }).Sized(48, 18).Named("SlideCall").At(Place.Bottom(-18)),
        }.Painted(Surfaces.Notice).At(HudPlaces.Call));
        // Street notices look for these ceilings and go below the one with the largest Top.
        _bar.Object.Add(new NoticeCeiling(HudPlaces.NoticeTopBelowCall));
        // Taken once the bar has its place. Slides are reckoned from here, not from where the bar
        // happens to be, so interrupted moves do not add up.
        _openedPosition = _bar.Rect.AnchoredPosition;
        _incomingCallView.CallResponded += isAccepted => CallResponded?.Invoke(isAccepted);
        _activeCallView.MutePerformed += () => MutePerformed?.Invoke();
        _activeCallView.CancelPerformed += () => CancelPerformed?.Invoke();
    }

    public event Action? DisplayPerformed;
    public event Action? MutePerformed;
    public event Action? CancelPerformed;
    public event Action<bool>? CallResponded;

    public void ShowIncomingCall() => (_incomingCallView.Visible, _activeCallView.Visible) = (true, false);
    public void ShowActiveCall() => (_incomingCallView.Visible, _activeCallView.Visible) = (false, true);

    /// <summary>Slides it open.</summary>
    public void Show() => PlayMoveAnimation(true);

    public void Hide() => PlayMoveAnimation(false);

    /// <summary>A panel has opened that it would lie on, or closed.</summary>
    public void MakeRoom() => PlayMoveAnimation(!_isSlidAway);

    public void SetMute(bool isMuted) => _activeCallView.SetMute(isMuted);
    public void SetTime(string time) => _activeCallView.SetElapsedTime(time);
    public void SetIcon(Picture? avatar) => _avatarImage.Show(null, avatar);

    public void SetName(string name)
    {
        _incomingCallView.SetName(name);
        _activeCallView.SetName(name);
        // A name that begins with a digit, such as 5551234, is taken for a bare number, and the
        // portrait gets no name.
        _avatarImage.Show(char.IsAsciiDigit(name.FirstOrDefault()) ? null : name);
    }

    /// <summary>
    /// Opens the bar on each showing, so a call that was slid away does not leave the next one
    /// hidden.
    /// </summary>
    public override void SetVisibleAnimated(bool isVisible, Action? onComplete = null)
    {
        base.SetVisibleAnimated(isVisible, onComplete);
        if (isVisible)
            PlayMoveAnimation(true);
    }

    private void PlayMoveAnimation(bool isDisplay)
    {
        _isSlidAway = !isDisplay;
        _displayButton.Icon!.Picture = Icons.Get(isDisplay ? MaterialIconKind.ChevronUp : MaterialIconKind.ChevronDown);
        Host.Tweens.Kill(_bar);
        var (left, right) = NoticeCeiling.FindSides(Host);
        // With 300 taken at the left and 100 at the right, the bar goes 100 to the right, to the
        // middle of what is free. Slid away, it sits Call.Height + 28 above its opened place.
        _bar.SlideTo(_openedPosition + new Vector2((left - right) / 2, isDisplay ? 0 : HudPlaces.Call.Height + ClosedPosition - 28), SlideSeconds).With(Ease.OutCubic);
    }
}
