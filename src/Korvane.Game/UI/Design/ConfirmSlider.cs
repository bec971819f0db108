/*
 * Turns a drag, or repeated right-key presses, into one deliberate confirmation. The knob's
 * position is kept as a share from 0 to 1, and both inputs go through Move, which clamps it and
 * runs the callback near the end. Letting go or pausing between presses starts a tween back to 0,
 * which new input kills first so that the two don't fight over the value.
 */
using Quillon.Input;
using Quillon.Interface;
using Quillon.Interface.Drawing;
using Quillon.Tweens;

namespace Korvane.Game.UI.Design;

/// <summary>A knob that has to be dragged to the other end. Let go earlier, it slides back. Keys push it to the right.</summary>
public sealed class ConfirmSlider : Control, IKeyTarget
{
    private const float Inset = 4, BackSeconds = 0.25f, KeyStep = 0.125f, KeyPatience = 0.6f;

    private readonly Action _onConfirm;
    private float _value;
    private Tween _return;

    public ConfirmSlider(Action onConfirm)
    {
        _onConfirm = onConfirm;
        Height = 52;
        On(PointerKind.BeginDrag, _ => _return.Kill());
        On(PointerKind.Drag, data => Move(data.Delta.X / Interface.Scale / Way));
        On(PointerKind.EndDrag, _ => SlideBack(_value, 0));
    }

    private float Knob => Rect.Size.Y - 2 * Inset;
    /// <summary>
    /// At 300 wide and 52 high, the knob is 44 and the way 248, so dragging 124 units adds 0.5. The
    /// minimum of 1 keeps the division in the drag handler valid while there is no room.
    /// </summary>
    private float Way => Math.Max(1, Rect.Size.X - Knob - 2 * Inset);

    protected override Corners FocusCorners => Corners.Round;

    public bool OnKey(string key, KeyModifiers modifiers)
    {
        if (!key.Equals("right", StringComparison.OrdinalIgnoreCase))
            return false;

        _return.Kill();
        // Comes before Move, which changes the value this start is reckoned from. From 0, eight
        // presses reach 1 if each follows within the 0.6 seconds of delay.
        SlideBack(Math.Min(_value + KeyStep, 1), KeyPatience);
        Move(KeyStep);
        return true;
    }

    protected override void OnPaint(DrawList list)
    {
        var area = Rect.Local;
        var left = area.Min.X + Inset + _value * Way;
        list.Box(area, Theme.Track, Corners.Round);
        list.Box(new Area(area.Min, new Vector2(left + Knob + Inset, area.Max.Y)), Theme.Accent.WithAlpha(0.15f + 0.35f * _value), Corners.Round);
        var knob = new Area(new Vector2(left, area.Min.Y + Inset), new Vector2(left + Knob, area.Max.Y - Inset));
        list.Box(knob, Theme.Accent, Corners.Round);
        var (middle, arm) = (knob.Center + new Vector2(2, 0), Knob * 0.14f);
        list.Line(middle + new Vector2(-arm, arm), middle, 2.5f, Theme.OnAccent);
        list.Line(middle + new Vector2(-arm, -arm), middle, 2.5f, Theme.OnAccent);
    }

    private void Move(float share)
    {
        if (!IsInteractable)
            return;

        Show(Math.Clamp(_value + share, 0, 1));
        // Slightly under 1, so rounding in the summed shares can't keep a full drag from
        // confirming.
        if (_value >= 0.995f)
            _onConfirm();
    }

    private void SlideBack(float from, float delay) =>
        _return = Host.Tweens.Value(from, 0, BackSeconds, Show).Delay(delay).With(Ease.OutCubic).Unscaled().BoundTo(Object);

    private void Show(float value) => Set(ref _value, value);
}
