/*
 * Draws the radio's panel and animates its opening and closing; the sound itself is the work of
 * RadioController. A click reaches SelectButton here and, through the same button event, the
 * controller, so both flip their own mute flag. They agree because the controller first sets the
 * panel with SelectButton and SetMute, which raise no click. Open and Hide stop whatever still
 * moves and then start the spin, the buttons and the middle afresh. Hide makes the panel invisible
 * and raises CloseEnded only when the spin has ended.
 */
using Korvane.Game.UI.Design;
using Quillon.Interface;
using Quillon.Maths;
using Quillon.Tweens;
using static Korvane.Game.Core.Radio.EFMButtonType;
using static Korvane.Game.Core.Radio.ERadioStationName;

namespace Korvane.Game.Core.Radio;

/// <summary>
/// The buttons of the radio around the name of the station. One after the other they fly out of the middle and back, while the
/// whole ring turns.
/// </summary>
public sealed class RadioCanvasController : Panel
{
    /// <summary>
    /// The buttons' centres lie 156 from the middle, which leaves 220 - 156 = 64 to the edge of the
    /// panel and 156 - 83 = 73 to the rim of the middle disc.
    /// </summary>
    private const float Size = 440, Radius = 156, HiddenRadius = 50, MiddleSize = 166;

    // Short, because whoever drives wants the mouse back.
    private const float AnimationDuration = 0.16f, DelayBetweenAnimations = 0.025f;

    /// <summary>
    /// The angle is kept as a plain number, because a rotation can't tell 360 degrees from 0, and
    /// the spin needs that difference.
    /// </summary>
    private static readonly TweenProperty<RadioCanvasController> Turn =
        TweenProperty<RadioCanvasController>.Of(static panel => panel._degrees, static (panel, degrees) => panel.Spin(degrees));

    private readonly Panel _ring = new Panel().Sized(Size, Size);
    private readonly Column _middle = new Column(gap: 4, items: Align.Center, justify: Justify.Center)
        .Painted(Surfaces.Chip with { Corners = Corners.Round }).Sized(MiddleSize, MiddleSize);
    private readonly Label _station = new("", TextRole.Heading) { Size = 19, Wraps = true, MaxLines = 2, TextAlign = 0.5f, Width = 146 };
    private readonly Label _silence = new("_radioSilent", TextRole.Caption) { Color = Palette.Accent };
    private float _degrees;
    private bool _isMuted;

    public RadioCanvasController()
    {
        (Width, Height) = (Size, Size);
        for (var i = 0; i < RadioButtons.Count; i++)
        {
            var button = RadioButtons[i];
            button.OnButtonClickEvent += SelectButton;
            // The place on the full ring comes first; the next line then pulls the button in to
            // the hidden radius and shrinks it to nothing.
            _ring.Add(button.At(PlaceOf(i)));
            (button.Rect.AnchoredPosition, button.Transform.LocalScale) = (OnRing(i, HiddenRadius), Vector3.Zero);
            button.Transform.LocalRotation = Rotations.FromEuler(0, 0, -DegreesOf(i));
        }

        _middle.Add(_station);
        _middle.Add(_silence);
        // Only the width is zero, so the middle unfolds sideways when Open scales it to one.
        _middle.Transform.LocalScale = new(0, 1, 1);
        Add(_ring.At(Place.Center()));
        Add(_middle.At(Place.Center()));
    }

    /// <summary>
    /// Raised at the end of the closing animation, when the panel is already invisible, and not at
    /// the click.
    /// </summary>
    public event Action? CloseEnded;

    /// <summary>Clockwise, the stations above and the rest below.</summary>
    public IReadOnlyList<RadioStationButton> RadioButtons { get; } =
    [
        new(Station, MaterialIconKind.Waves, NameOf(SoulRiot), SoulRiot),
        new(Station, MaterialIconKind.GuitarElectric, NameOf(SantaMonicaRock), SantaMonicaRock),
        new(Station, MaterialIconKind.StairsUp, NameOf(Inside), Inside),
        new(Station, MaterialIconKind.BottleSoda, NameOf(CruzPop), CruzPop),
        new(Station, MaterialIconKind.TableChair, NameOf(HipHopHub), HipHopHub),
        new(Mute, MaterialIconKind.VolumeOff, "_radioMute"),
        new(Close, MaterialIconKind.Close, "_radioClose") { Shortcut = "escape", ActionShortcut = "Shared/Radio" },
    ];

    public void Open()
    {
        // A closing that still ran would go on pulling the buttons in and make the panel invisible
        // at its end.
        StopTweens();
        Visible = true;
        // The first opening turns from 0 to 360, a later one from the 180 where Hide ended. Both
        // end upright. The middle unfolds only after the spin.
        SpinTo(360, () => ScaleMiddleTo(Vector3.One));
        for (var i = 0; i < RadioButtons.Count; i++)
            Fly(i, OnRing(i, Radius), 0, 1);
    }

    /// <summary>Takes a moment, and then tells that it has ended.</summary>
    public void Hide()
    {
        StopTweens();
        ScaleMiddleTo(new(0, 1, 1));
        SpinTo(180, () =>
        {
            Visible = false;
            CloseEnded?.Invoke();
        });
        // The buttons end in the very centre, not at the hidden radius from which they first came.
        for (var i = 0; i < RadioButtons.Count; i++)
            Fly(i, default, -DegreesOf(i), 0);
    }

    /// <summary>
    /// Mute toggles here, whereas SetMute takes the state as given. An unknown type throws, so a
    /// new kind of button needs a case here and in RadioController as well.
    /// </summary>
    public void SelectButton(EFMButtonType type, ERadioStationName station)
    {
        switch (type)
        {
            case EFMButtonType.None:
                break;
            case Close:
                Hide();
                break;
            case Mute:
                SetMute(!_isMuted);
                break;
            case Station:
                SelectStation(station);
                break;
            default:
                throw new ArgumentOutOfRangeException(nameof(type), type, null);
        }
    }

    public void SetMute(bool isMuted)
    {
        _isMuted = _silence.Visible = isMuted;
        RadioButtons.First(static button => button.Type == Mute).SetButtonSprite(isMuted);
    }

    private void SelectStation(ERadioStationName station)
    {
        // Goes through all stations, so that the one chosen before loses its mark.
        foreach (var button in RadioButtons.Where(static button => button.Type == Station))
            button.SetButtonSprite(button.StationName == station);
        _station.SetKey(NameOf(station));
    }

    /// <summary>
    /// The enum member's name is part of the text key, for example "_radioCruzPop", so renaming a
    /// member changes the key for both button and middle.
    /// </summary>
    private static string NameOf(ERadioStationName station) => $"_radio{station}";

    /// <summary>The third station is at the top.</summary>
    private float DegreesOf(int number) => (number - 2) * 360f / RadioButtons.Count;

    private Vector2 OnRing(int number, float radius)
    {
        // Sine gives x and cosine y, so 0 degrees is at the top and angles grow clockwise. With
        // seven buttons a step is about 51.4 degrees: number 2 lands at (0, radius), number 3 to
        // the right of it.
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(DegreesOf(number)));
        return new Vector2(sin, cos) * radius;
    }

    private Place PlaceOf(int number)
    {
        var place = OnRing(number, Radius);
        return Place.Center(place.X, place.Y);
    }

    private void Fly(int number, Vector2 place, float degrees, float scale)
    {
        // Each button starts 0.025 seconds after the one before, so the seventh waits 0.15 and
        // arrives at 0.31.
        var (button, delay) = (RadioButtons[number], DelayBetweenAnimations * number);
        button.SlideTo(place, AnimationDuration).Delay(delay).With(Ease.InOutQuad);
        button.Transform.TurnLocalTo(Rotations.FromEuler(0, 0, degrees), AnimationDuration).Unscaled().Delay(delay).With(Ease.InOutQuad);
        button.Transform.ScaleTo(scale, AnimationDuration).Unscaled().Delay(delay).With(Ease.InOutQuad);
    }

    /// <summary>
    /// With seven buttons it lasts 0.16 + 7 * 0.025 = 0.335 seconds, a little longer than the last
    /// button's flight. Hide relies on that, since the panel vanishes when the spin ends.
    /// </summary>
    private void SpinTo(float degrees, Action ended) =>
        Host.Tweens.To(this, Turn, new Vector4(degrees, 0, 0, 0), AnimationDuration + DelayBetweenAnimations * RadioButtons.Count)
            .Unscaled().With(Ease.OutQuad).OnEnd(ended);

    private void Spin(float degrees)
    {
        _degrees = degrees;
        _ring.Transform.LocalRotation = Rotations.FromEuler(0, 0, degrees);
    }

    private void ScaleMiddleTo(Vector3 scale) =>
        _middle.Transform.ScaleTo(scale, AnimationDuration).Unscaled().With(Ease.InOutQuad);

    private void StopTweens()
    {
        // Tweens are stopped by what they move: the panel for the spin, the middle's transform,
        // each button for its slide and its transform for turn and scale. An animation of anything
        // else must be added here.
        Host.Tweens.Kill(this);
        Host.Tweens.Kill(_middle.Transform);
        foreach (var button in RadioButtons)
        {
            Host.Tweens.Kill(button);
            Host.Tweens.Kill(button.Transform);
        }
    }
}
