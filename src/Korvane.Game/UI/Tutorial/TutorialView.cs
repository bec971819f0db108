using Korvane.Game.UI.Design;
using Korvane.Game.UI.GameViews;
using Korvane.Game.UI.ViewService;
using Quillon.Input;
using Quillon.Interface;

namespace Korvane.Game.UI.Tutorial;

/// <summary>One thing in the light, and beside it what it is for. The game goes on meanwhile.</summary>
public sealed class TutorialView : BaseView
{
    private const float Padding = 10, Softness = 8, Distance = 18, CalloutWidth = 330; // units

    private const string GoOn = "UI/Submit";

    private readonly TutorialCutout _cutout = new();
    private readonly Panel _frame = new() { BlocksPointer = false };
    private readonly Label _text = new() { Role = TextRole.Strong, Wraps = true, Width = CalloutWidth - 36 };
    private readonly Row _key = new(gap: 10);
    private readonly Column _callout;
    private readonly Dictionary<ETutorialZone, Panel> _zones = new()
    {
        [ETutorialZone.MiniMap] = new Panel().At(HudPlaces.SmallMap),
        [ETutorialZone.Chat] = new Panel().At(HudPlaces.Chat),
        [ETutorialZone.Joystick] = new Panel().At(Place.BottomLeft(60, 250)).Sized(180, 180),
        [ETutorialZone.RadialClose] = new Panel().At(Place.Center()).Sized(110, 110),
    };

    public TutorialView()
    {
        (TakesKeys, LetsPlayOn) = (true, true);
        Add(_cutout);
        Add(_frame);
        foreach (var zone in _zones.Values)
        {
            zone.BlocksPointer = false;
            Add(zone);
        }

        _callout = new Column(gap: 12, padding: new Edges(18, 16)) { _text, _key }.Painted(Surfaces.Notice).Sized(CalloutWidth);
        _callout.BlocksPointer = false;
        Add(_callout);
        Clear();
    }

    /// <summary>Null where the device in use has no such thing.</summary>
    public Widget? GetZone(ETutorialZone zone) =>
        zone == ETutorialZone.Joystick && Host.Get<InputSystem>().State.Device != InputDevice.Touch ? null : _zones.GetValueOrDefault(zone);

    /// <param name="target">In pixels, as the returned hole.</param>
    public Area ShowStep(Area target, TutorialStepConfig step)
    {
        var scale = Interface.Scale;
        var hole = target.Grow(Padding * scale);
        var corner = step.HighlightShape == ETutorialHighlightShape.Circle ? Math.Min(hole.Width, hole.Height) / 2 : step.CornerRadius * scale;
        _cutout.SetHole(hole, corner, Softness * scale);

        var light = new Area(Rect.ToLocal(hole.Min), Rect.ToLocal(hole.Max));
        _frame.Surface = new Surface { Border = Palette.Accent.WithAlpha(0.9f), BorderWidth = 2, Corners = Math.Min(corner / scale, Math.Min(light.Width, light.Height) / 2) };
        _frame.At(Place.Center(light.Center.X, light.Center.Y)).Sized(light.Width, light.Height);

        _text.SetKey(step.LocalizationKey);
        _key.Object.DestroyChildren();
        if (step.Action != GoOn || Host.Get<InputSystem>().State.Device != InputDevice.Gamepad) // or its sign would stand there twice
            _key.Add(new KeyName(step.Action) { TakesRoomWithoutKey = false });
        _key.Add(new DeviceHint("_tutorialGoOn", GoOn, "_tutorialGoOnPad", size: 12) { FingerKey = "_tutorialTap" });
        _callout.Place = PlaceBeside(light, step.CalloutSide);
        (_frame.Visible, _callout.Visible, BlocksPointer, FreesCursor) = (true, true, true, true);
        return hole;
    }

    /// <summary>Neither light nor darkness between two steps: the mouse looks round, and the keys are those of the screen below, such as the ring.</summary>
    public void Clear()
    {
        _cutout.ClearHole();
        (_cutout.Visible, _frame.Visible, _callout.Visible, BlocksPointer, FreesCursor) = (false, false, false, false, false);
    }

    public void Darken() => _cutout.Visible = true;

    /// <summary>With nothing in the light it takes no keys, also after a window has covered it.</summary>
    public override void SetVisible(bool isVisible)
    {
        base.SetVisible(isVisible);
        BlocksPointer = isVisible && _frame.Visible;
    }

    /// <summary>Held by the edge that looks at the light.</summary>
    private Place PlaceBeside(Area light, ETutorialCalloutSide side)
    {
        if (side == ETutorialCalloutSide.Auto)
            side = light.Center.X > 0 ? ETutorialCalloutSide.Left : ETutorialCalloutSide.Right;

        var (point, pivot) = side switch
        {
            ETutorialCalloutSide.Left => (new Vector2(light.Min.X - Distance, light.Center.Y), new Vector2(1, 0.5f)),
            ETutorialCalloutSide.Top => (new Vector2(light.Center.X, light.Max.Y + Distance), new Vector2(0.5f, 0)),
            ETutorialCalloutSide.Bottom => (new Vector2(light.Center.X, light.Min.Y - Distance), new Vector2(0.5f, 1)),
            _ => (new Vector2(light.Max.X + Distance, light.Center.Y), new Vector2(0, 0.5f)),
        };
        return new(new(0.5f), new(0.5f), pivot, point);
    }
}
