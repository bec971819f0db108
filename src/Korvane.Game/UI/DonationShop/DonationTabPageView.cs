using Quillon.Interface;
using Quillon.Tweens;

namespace Korvane.Game.UI.DonationShop;

/// <summary>One page of the KV shop. It slides in from one side and leaves at the other.</summary>
public abstract class DonationTabPageView : Panel
{
    private const float Seconds = 0.3f, Way = 500;

    protected DonationTabPageView() => (Place, Visible) = (Place.Fill(), false);

    /// <summary>It has arrived, and has not left yet.</summary>
    public bool IsShown { get; private set; }

    public void Show()
    {
        Stop();
        Visible = true;
        Rest(isSeen: true);
        Open();
    }

    public void Hide()
    {
        Stop();
        Rest(isSeen: false);
        Close();
    }

    /// <param name="direction">1 comes from the right.</param>
    public void PlayShow(int direction)
    {
        Stop();
        Visible = true;
        Rest(isSeen: true);
        (Alpha, Rect.AnchoredPosition) = (0, new(Way * direction, 0));
        this.SlideTo(default, Seconds).With(Ease.OutQuad);
        this.FadeTo(1, Seconds).With(Ease.OutQuad).OnEnd(Open);
    }

    /// <param name="direction">1 leaves to the left.</param>
    public void PlayHide(int direction)
    {
        Stop();
        (Interactable, BlocksPointer) = (false, false);
        this.SlideTo(new(-Way * direction, 0), Seconds).With(Ease.OutQuad);
        this.FadeTo(0, Seconds).With(Ease.OutQuad).OnEnd(Hide);
    }

    protected virtual void OnOpened()
    {
    }

    protected virtual void OnClosed()
    {
    }

    private void Open()
    {
        if (IsShown)
            return;

        IsShown = true;
        OnOpened();
    }

    private void Close()
    {
        Visible = false;
        if (!IsShown)
            return;

        IsShown = false;
        OnClosed();
    }

    private void Rest(bool isSeen) =>
        (Alpha, Interactable, BlocksPointer, Rect.AnchoredPosition) = (isSeen ? 1 : 0, isSeen, isSeen, default);

    private void Stop() => Host.Current.Tweens.Kill(this);
}
