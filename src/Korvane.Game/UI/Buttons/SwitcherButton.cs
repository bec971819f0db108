using Korvane.Game.UI.Design;
using Quillon.Interface;
using Quillon.Interface.Drawing;
using Quillon.Tweens;

namespace Korvane.Game.UI.Buttons;

/// <summary>A switch that takes its time: it tells its new state when the knob has arrived, and can't be used until then.</summary>
public sealed class SwitcherButton : Control
{
    private const float Inset = 3;

    private bool _isOn = true;
    private float _position = 1; // 0 off, 1 on
    private Tween _movement;

    public SwitcherButton()
    {
        (Width, Height) = (48, 28);
        On(PointerKind.Up, _ => Switch());
        On(PointerKind.Click, _ => Switch()); // for keys; after a release the knob is on its way already
    }

    public event Action<bool>? StateSwitched;

    public float SwitchDuration { get; init; } = 1;

    protected override Corners FocusCorners => Corners.Round;

    public void Initialize(bool isOn)
    {
        _movement.Kill();
        _isOn = isOn;
        MoveTo(isOn ? 1 : 0);
    }

    /// <summary>A switch that was cut short has told nobody, so it is as it was before.</summary>
    protected override void OnDisabled()
    {
        base.OnDisabled();
        if (_movement.IsAlive)
            Initialize(!_isOn);
    }

    protected override void OnPaint(DrawList list)
    {
        var area = Rect.Local;
        list.Box(area, Color.Lerp(Theme.Track.WithAlpha(0.16f + 0.06f * Glow), Palette.Good, _position), Corners.Round);
        var corner = area.Min + new Vector2(Inset + (area.Width - area.Height) * _position, Inset);
        list.Box(new Area(corner, corner + new Vector2(area.Height - 2 * Inset)), Color.White, Corners.Round);
    }

    private void Switch()
    {
        if (_movement.IsAlive || !IsInteractable)
            return;

        _isOn = !_isOn;
        _movement = Host.Tweens.Value(_position, _isOn ? 1 : 0, SwitchDuration, MoveTo).BoundTo(Object)
            .OnEnd(() => StateSwitched?.Invoke(_isOn));
    }

    private void MoveTo(float position) => Set(ref _position, position);
}
