/*
 * Moves a strip of reused slots so that the winner's slot ends in the middle. SetItems has to come
 * before the first Spin, which fills the slots and either jumps to the end or lets Update run the
 * strip. Every movement goes through MoveTo, which also sets the focus of the slots and plays the
 * ticks. Finished always comes before Stopped, and without animation both come inside Spin.
 */
using Korvane.Game.Infrastructure.Audio;
using Quillon.Interface;

namespace Korvane.Game.UI.DonationShop.Case;

/// <summary>
/// The reel. It shows a prize that has been drawn long before: that one stands in a fixed place among passing others, and the
/// strip runs until it stands in the middle.
/// </summary>
public sealed class CaseRoulette : Canvas, IUpdate
{
    /// <summary>
    /// Four slots follow the winner, 26 to 29, so the strip doesn't end right beside it.
    /// </summary>
    private const int SlotCount = 30, WinnerIndex = 25;
    private const float SpinSeconds = 5, WinSeconds = 4;
    private const float SlotWidth = 150, Gap = 14, Step = SlotWidth + Gap, PictureSize = 96;
    private const float ActiveAlpha = 1, RestAlpha = 0.5f, ActiveScale = 1, RestScale = 0.9f;
    /// <summary>
    /// Middle of slot 0 seen from the middle of the strip: 164 * (1 - 30) / 2 = -2378. Slot i lies
    /// at StartOffset + i * Step, so slot 25 is at 1722 and the strip has to stand at -1722.
    /// </summary>
    private const float StartOffset = Step * (1 - SlotCount) / 2;
    private const float WinnerOffset = -(StartOffset + WinnerIndex * Step);

    private readonly Row _strip = new(gap: Gap) { Place = Place.Center() };
    private readonly CaseItemElement[] _slots = new CaseItemElement[SlotCount];
    /// <summary>
    /// Ceiling(150 / 164) + 1 = 2, so at most five slots around the middle are restyled.
    /// </summary>
    private readonly int _focusRadius = (int)MathF.Ceiling(SlotWidth / Step) + 1;
    private ReelFiller? _filler; // null before the first opening
    private CaseLotView? _winner; // null while nothing has been spun
    private int _focused = -1;
    private (int From, int To) _window = (0, -1); // slots that don't look as if at rest
    private float _start, _elapsed;
    private bool _isFilled, _isSpinning, _isAnnounced;

    public CaseRoulette()
    {
        for (var i = 0; i < SlotCount; i++)
        {
            _strip.Add(_slots[i] = new CaseItemElement(PictureSize).Sized(SlotWidth));
            SetFocus(i, RestAlpha, RestScale);
        }

        Add(new Clip { _strip }.At(Place.Fill()));
    }

    /// <summary>The prize is clear, though the strip still moves a little.</summary>
    public event Action<CaseLotView>? Finished;

    public event Action? Stopped;

    /// <summary>All that the case holds, for what passes by.</summary>
    public void SetItems(IReadOnlyList<CaseLotView> lots) => _filler = new(lots);

    public void Spin(CaseLotView winner, bool isAnimated)
    {
        (_winner, _elapsed, _isSpinning, _isAnnounced) = (winner, 0, isAnimated, false);
        Fill(winner);
        if (isAnimated)
        {
            // Fill has just moved the strip to 0, so the run covers 1722 units to the left.
            _start = _strip.Rect.AnchoredPosition.X;
            Resume();
            return;
        }

        MoveTo(WinnerOffset);
        Announce();
        Stopped?.Invoke();
    }

    public void Update(float delta)
    {
        if (!_isSpinning)
        {
            Rest();
            return;
        }

        _elapsed += delta;
        var rest = 1 - Math.Min(_elapsed / SpinSeconds, 1);
        // Fast at first, then ever slower: after 2.5 s rest is 0.5 and 1 - 0.5^5, about 97 % of
        // the way, is done. At 4 s only about half a unit is left, so the prize can be announced.
        // The last step uses WinnerOffset itself and leaves no rounding error.
        MoveTo(rest == 0 ? WinnerOffset : _start + (WinnerOffset - _start) * (1 - MathF.Pow(rest, 5)));
        if (!_isAnnounced && _elapsed >= WinSeconds)
            Announce();
        if (rest > 0)
            return;

        _isSpinning = false;
        Stopped?.Invoke();
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        // A reel disabled in mid-run doesn't go on, and no further event comes for that prize.
        _isSpinning = false;
    }

    /// <summary>What the player still sees from the last time stays.</summary>
    private void Fill(CaseLotView winner)
    {
        // 29 / 2 - 2 = 12 in whole numbers. The first filling sets all slots, later ones only 12
        // to 29: the run starts with slot 14 in the middle and goes on to 25.
        var from = _isFilled ? Math.Min((SlotCount - 1) / 2 - _focusRadius, WinnerIndex) : 0;
        for (var i = Math.Max(from, 0); i < SlotCount; i++)
            _slots[i].Setup(i == WinnerIndex ? winner : _filler!.Pick(Host.RandomFor(nameof(CaseRoulette))));
        (_isFilled, _focused) = (true, -1);
        // _focused is -1 here, so the jump back plays no tick.
        MoveTo(0);
    }

    private void MoveTo(float x)
    {
        _strip.Rect.AnchoredPosition = _strip.Rect.AnchoredPosition with { X = x };
        // The formula for a slot's place, turned round: at x = -1722 it gives (1722 + 2378) / 164
        // = 25.
        var center = Math.Clamp((int)MathF.Round((-x - StartOffset) / Step), 0, SlotCount - 1);
        var window = (From: Math.Max(0, center - _focusRadius), To: Math.Min(SlotCount - 1, center + _focusRadius));
        for (var i = _window.From; i <= _window.To; i++)
        {
            if (i < window.From || i > window.To)
                SetFocus(i, RestAlpha, RestScale);
        }

        for (var i = window.From; i <= window.To; i++)
        {
            // A slot 75 units from the middle gets away = 0.5, and so alpha 0.75 and scale 0.95.
            // From 150 units on it looks as if at rest.
            var away = Math.Min(1, MathF.Abs(x + StartOffset + i * Step) / SlotWidth);
            SetFocus(i, float.Lerp(ActiveAlpha, RestAlpha, away), float.Lerp(ActiveScale, RestScale, away));
        }

        _window = window;
        if (center == _focused)
            return;

        if (_focused >= 0 && _isSpinning && !_isAnnounced)
            Host.Audio?.PlayInstanceOnce("event:/Case/Tick");
        _focused = center;
    }

    private void SetFocus(int slot, float alpha, float scale) =>
        (_slots[slot].Alpha, _slots[slot].Transform.LocalScale) = (alpha, new Vector3(scale, scale, 1));

    private void Announce()
    {
        _isAnnounced = true;
        Host.Audio?.PlayInstanceOnce("event:/Case/Win");
        Finished?.Invoke(_winner!);
    }
}
