/*
 * Shows a row of equal buttons and slides a frame to the chosen one. A click runs through
 * SwitchStateButton.Click to OnSwitchState, which moves the frame and then raises SwitchState;
 * Load and SetStateType only move the frame. The frame's place is a float counted in buttons, so a
 * tween can pass through 0.5, halfway between the first two, and OnPaint turns it into a box.
 */
using Korvane.Game.UI.Design;
using Quillon.Interface;
using Quillon.Interface.Drawing;
using Quillon.Tweens;

namespace Korvane.Game.UI.Menu.Settings.Views;

/// <summary>A few values side by side, with a frame around the chosen one.</summary>
public sealed class SwitchStateButtons : Row
{
    private const float RowWidth = 324, RowHeight = 32, Inset = 3;

    private static readonly TweenProperty<SwitchStateButtons> Border = TweenProperty<SwitchStateButtons>.Of(
        static row => row._border, static (row, place) => row.MoveBorder(place));

    private readonly SwitchStateButton[] _switchStateButtons;
    private float _border = -1; // where the frame stands, in buttons from the left; -1 before the first choice

    public SwitchStateButtons(params Choice[] choices) : base(items: Align.Stretch)
    {
        (Width, Height) = (RowWidth, RowHeight);
        // Three choices get 324 / 3 = 108 units each, and a button's state is its index in
        // choices.
        _switchStateButtons = [.. choices.Select((choice, state) => new SwitchStateButton(choice, state, RowWidth / choices.Length))];
        foreach (var button in _switchStateButtons)
        {
            button.Click += OnSwitchState;
            Add(button);
        }
    }

    public event Action<int>? SwitchState;

    /// <summary>Tells nobody.</summary>
    public void Load(int state) => SetStateType(state, 0);

    /// <summary>A value that has no button leaves the frame where it is.</summary>
    public void SetStateType(int state, float duration)
    {
        if (state < 0 || state >= _switchStateButtons.Length)
            return;

        foreach (var button in _switchStateButtons)
            button.IsChosen = button.State == state;
        // Sliding needs a place to start from and a host for the tween. The first choice, with
        // _border still at -1, is therefore set at once.
        if (duration > 0 && _border >= 0 && IsOn)
        {
            Host.Tweens.Kill(this);
            Host.Tweens.To(this, Border, new Vector4(state, 0, 0, 0), duration).Unscaled().With(Ease.OutCubic);
            return;
        }

        // A slide that is still running would overwrite the place set below.
        if (IsOn)
            Host.Tweens.Kill(this);
        MoveBorder(state);
    }

    protected override void OnPaint(DrawList list)
    {
        var (area, width) = (Rect.Local, Rect.Local.Width / _switchStateButtons.Length);
        list.Box(area, Surfaces.Slot);
        // In a row 324 wide with three buttons, place 1 gives a box from 108 to 216, before the
        // inset.
        if (_border >= 0)
            list.Box(new Area(area.Min.X + _border * width, area.Min.Y, width, area.Height).Grow(-Inset), Surfaces.CardChosen with { Corners = 9 });
    }

    private void OnSwitchState(int state)
    {
        // The frame moves first, so a handler that calls Load has the last word.
        SetStateType(state, 0.12f);
        SwitchState?.Invoke(state);
    }

    private void MoveBorder(float place)
    {
        _border = place;
        Repaint();
    }

    private sealed class SwitchStateButton : Control
    {
        private readonly Label _label = new() { Size = 12.5f, MaxLines = 1 };

        public SwitchStateButton(Choice choice, int state, float width)
        {
            (State, Width) = (state, width);
            choice.ShowOn(_label);
            Add(_label);
            On(PointerKind.Click, data =>
            {
                if (data.Button == 0 && IsInteractable)
                    Click?.Invoke(State);
            });
        }

        public event Action<int>? Click;

        public int State { get; }

        public bool IsChosen
        {
            set => (_label.Color, _label.Weight) = value ? (Palette.Accent, FontWeight.SemiBold) : (Palette.Ink, FontWeight.Medium);
        }
    }
}
