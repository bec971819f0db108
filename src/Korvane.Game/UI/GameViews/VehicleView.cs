/*
 * Shows what a driver needs: a speedometer with fuel, lamps for engine, beams and indicators, and
 * the buttons for driving. The constructor puts the small widgets into the Speedometer and the
 * buttons into an offer bar and a touch layer; after that, callers push each change through the
 * setters. ChangeSpeed moves the shown number only one step per call, so it has to be called again
 * and again for the number to arrive. Lamps share one faint tint for "off", and the blinking ones
 * are driven by tweens that must be killed before their tint is set.
 */
using Korvane.Game.Core.Vehicle;
using Korvane.Game.UI.Design;
using Korvane.Game.UI.ItemViewManagement;
using Quillon.Interface;
using Quillon.Tweens;

namespace Korvane.Game.UI.GameViews;

/// <summary>The driver's panel.</summary>
public sealed class VehicleView : BaseView, IItemViewManagement
{
    private const float SpeedLerp = 5, FullSpeedFill = 0.9f, BlinkSeconds = 0.35f;

    private static readonly Color Unlit = Color.White.WithAlpha(0.22f);

    private readonly Image _fuelIcon = Pieces.Icon(MaterialIconKind.GasStation, 15, Palette.Dim);
    private readonly Label _fuel = new() { Role = TextRole.Number, Width = 30, Height = 18, TextAlign = 1 };
    private readonly Label _fuelFormat = new() { Role = TextRole.Caption };
    private readonly Image _engine = Pieces.Icon(MaterialIconKind.Engine, 18, Unlit);
    private readonly Image _beams = Pieces.Icon(MaterialIconKind.CarLightDimmed, 18, Unlit);
    private readonly Image _left = Pieces.Icon(MaterialIconKind.ArrowLeftBold, 22, Unlit);
    private readonly Image _right = Pieces.Icon(MaterialIconKind.ArrowRightBold, 22, Unlit);
    private readonly Image _hazard = Pieces.Icon(MaterialIconKind.AlertOutline, 18, Unlit);
    /// <summary>
    /// Kept as a field so that DisplayIndicators can hide the three lamps together.
    /// </summary>
    private readonly Panel _lamps;
    /// <summary>
    /// Holds until SetMaxSpeed is called.
    /// </summary>
    private float _maxSpeed = 150;
    private float _shownSpeed;

    public VehicleView()
    {
        Speedometer.Add(new Row(gap: 5) { _fuelIcon, _fuel, _fuelFormat }.At(Place.Bottom(34)));
        Speedometer.Add(new Row(gap: 10) { _engine, _beams }.At(Place.Bottom(12)));
        Speedometer.Add(_lamps = new Panel
        {
            _left.At(Place.Center(-40)), _hazard.At(Place.Center()), _right.At(Place.Center(40)),
        }.Sized(110, 24).At(Place.Center(0, 50)));
        Add(Speedometer.At(HudPlaces.Speedometer));

        Add(new OfferBar { { Interaction[0], 0 } });
        Add(new TouchLayer
        {
            TouchLayer.Stick(),
            HandBrake[0].At(HudPlaces.HandBrake), Brake[0].At(HudPlaces.Brake), Gas[0].At(HudPlaces.Gas),
            LeftIndicator[0].At(HudPlaces.LeftIndicator), AllIndicators[0].At(HudPlaces.AllIndicators),
            RightIndicator[0].At(HudPlaces.RightIndicator), TurnEngine[0].At(HudPlaces.Engine),
        });
        DisplayInteractionButton(false);
    }

    public Speedometer Speedometer { get; } = new();
    public List<GameActionButton> Gas { get; } = [new("Vehicle/Throttle", MaterialIconKind.ArrowUpBold)];
    public List<GameActionButton> Brake { get; } = [new("Vehicle/Brake", MaterialIconKind.ArrowDownBold)];
    public List<GameActionButton> HandBrake { get; } = [new("Vehicle/Handbrake", MaterialIconKind.CarBrakeParking)];
    public List<GameActionButton> TurnEngine { get; } = [new("Vehicle/StartStopEngine", MaterialIconKind.Engine)];
    public List<GameActionButton> Interaction { get; } = [new("Vehicle/Interaction", MaterialIconKind.GestureTap, "_offerUse")];
    public List<GameActionButton> LeftIndicator { get; } = [new("Vehicle/LeftIndicator", MaterialIconKind.ArrowLeftBold)];
    public List<GameActionButton> RightIndicator { get; } = [new("Vehicle/RightIndicator", MaterialIconKind.ArrowRightBold)];
    public List<GameActionButton> AllIndicators { get; } = [new("Vehicle/HazardLights", MaterialIconKind.AlertOutline)];

    /// <summary>
    /// Built once, at the first read. The three indicator buttons are not among the items.
    /// </summary>
    public IReadOnlyList<ViewItemData> Items => field ??=
    [
        new ViewItemData<GameActionButton>("gas", Gas, static button => button.CreateCopy()),
        new ViewItemData<GameActionButton>("brake", Brake, static button => button.CreateCopy()),
        new ViewItemData<GameActionButton>("handbrake", HandBrake, static button => button.CreateCopy()),
        new ViewItemData<GameActionButton>("vehicleInteraction", Interaction, static button => button.CreateCopy()),
        new ViewItemData<GameActionButton>("engine", TurnEngine, static button => button.CreateCopy()),
    ];

    /// <summary>The number follows softly, the band at once.</summary>
    public void ChangeSpeed(float speed)
    {
        // Each call closes a part of the gap that grows with the frame time. With 0.02 s the part
        // is 0.02 * 5 = 0.1, so on the way from 0 to 100 the number shows 10, then 19. The clamp
        // matters for frames longer than 0.2 s, which would otherwise carry it past the target.
        _shownSpeed += (speed - _shownSpeed) * Math.Clamp(Host.Time.Delta * SpeedLerp, 0, 1);
        Speedometer.Speed = (int)MathF.Round(_shownSpeed);
        // Uses the real speed, not the softened one. At 75 of 150 the fill is 0.5 * 0.9 = 0.45; at
        // top speed or above it stays at 0.9.
        Speedometer.Fill = Math.Clamp(speed / _maxSpeed, 0, 1) * FullSpeedFill;
    }

    /// <summary>
    /// At least 1, because ChangeSpeed divides by it.
    /// </summary>
    public void SetMaxSpeed(float maxSpeed) => _maxSpeed = Math.Max(maxSpeed, 1);

    public void ChangeFuel(int fuel)
    {
        // Room for the longest int, "-2147483648", which has 11 characters.
        Span<char> digits = stackalloc char[11];
        fuel.TryFormat(digits, out var length);
        _fuel.SetText(digits[..length]);
    }

    public void SetFuelType(EVehicleFuelType fuelType)
    {
        var isElectric = fuelType == EVehicleFuelType.Electric;
        _fuelIcon.Picture = Icons.Get(isElectric ? MaterialIconKind.LightningBolt : MaterialIconKind.GasStation);
        // The percent sign is plain text, the same in each language, while litres go by a
        // translation key.
        if (isElectric)
            _fuelFormat.Text = "%";
        else
            _fuelFormat.SetKey("_hudLitres");
    }

    public void ChangeEngineState(bool isActive)
    {
        // When the engine is off, the lamp fades to Unlit but the buttons go back to Ink, so that
        // they stay readable as something to press.
        _engine.Tint = isActive ? Palette.Good : Unlit;
        TurnEngine.ForEach(button => button.Icon.Tint = isActive ? Palette.Good : Palette.Ink);
    }

    /// <summary>Green, and blue for those that dazzle others.</summary>
    public void ChangeBeams(bool isLow, bool isHigh)
    {
        _beams.Picture = Icons.Get(isHigh ? MaterialIconKind.CarLightHigh : MaterialIconKind.CarLightDimmed);
        // High beams win when both flags are set; Unlit is left only when neither is.
        _beams.Tint = isHigh ? Palette.Info : isLow ? Palette.Good : Unlit;
    }

    /// <summary>Some vehicles have no indicators.</summary>
    public void DisplayIndicators(bool display) => _lamps.Display(display, 0);

    public void ChangeIndicatorsState(EIndicatorsState indicatorsState)
    {
        // All three are put out first, so a change from left to right leaves no lamp behind. The
        // tween is killed before the tint is reset, or a running blink would go on painting over
        // it.
        foreach (var lamp in (ReadOnlySpan<Image>)[_right, _left, _hazard])
        {
            Host.Tweens.Kill(lamp);
            lamp.Tint = Unlit;
        }

        // Hazard lights blink the middle sign alone, not the two arrows. Any other state gives a
        // null lamp, so nothing starts and all three stay dark.
        var (blinking, color) = indicatorsState switch
        {
            EIndicatorsState.Right => (_right, Palette.Good),
            EIndicatorsState.Left => (_left, Palette.Good),
            EIndicatorsState.All => (_hazard, Palette.Bad),
            _ => default,
        };
        blinking?.TintTo(color, BlinkSeconds).Loop(kind: LoopKind.PingPong);
    }

    public void DisplayInteractionButton(bool isActive) => Interaction.Display(isActive);

    /// <summary>
    /// Find goes by the exact class and falls back to the first entry of All, so an unlisted type
    /// still gets a picture.
    /// </summary>
    public void ChangeInteractionIcon(Type triggerType) => Interaction.Show(TriggerTypeSprite.Find(triggerType));

    protected override void OnDisabled()
    {
        base.OnDisabled();
        // Otherwise the number would start from the speed of the last drive when the panel comes
        // back.
        _shownSpeed = 0;
    }
}
