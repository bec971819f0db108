/*
 * Sets the intensity of the lamps found in the children, except those that serve External, from a
 * set of active light types and the state of the indicators. Initialize hooks the vehicle's
 * listener: its events change the set through Switch or the indicators through Blink, and both end
 * in Show, which works out each lamp anew. While something blinks, Update moves the time on and
 * shows it each frame; with the indicators off it rests until Blink resumes it.
 */
using Korvane.Game.Core.Vehicle.StateListener;
using Korvane.Game.Infrastructure.Extensions;

namespace Korvane.Game.Core.Vehicle.EmissionLight;

/// <summary>Lights the lamps of a car or motorcycle for what it does, and blinks.</summary>
public sealed class VehicleEmissionLightController : Component, IEmissionLightController, IUpdate
{
    private readonly HashSet<ELightType> _active = [];
    private VehicleEmissionLight[] _lights = []; // this and the next are set when the model stands
    private IVehicleStateListener _listener = null!;
    private CancellationTokenSource? _flashing;
    private float _time;

    public EIndicatorsState IndicatorsState { get; private set; }
    public float IndicateTime { get; init; } = 0.5f;
    /// <summary>
    /// A triangle wave over two IndicateTimes. With 0.5, _time 0 gives 0, 0.25 gives 0.25, 0.5
    /// gives the peak of 0.5 and 0.75 gives 0.25 again.
    /// </summary>
    public float IndicatorsTimer => IndicateTime - MathF.Abs(_time - IndicateTime);

    public IReadOnlyList<VehicleEmissionLight> GetAllLights() => _lights;

    public void Initialize()
    {
        _lights = [.. Object.FindAllInChildren<VehicleEmissionLight>().Where(light => !light.Serves(ELightType.External))];
        _listener = Object.Get<IVehicleStateListener>();
        _listener.EngineStateChanged += isOn =>
        {
            Switch(ELightType.SideLight, isOn);
            Switch(ELightType.ReverseLight, isOn && _listener.DirectionReversed);
        };
        _listener.BrakePressedChanged += isPressed => Switch(ELightType.BrakeLight, isPressed);
        _listener.DirectionReversedChanged += isReversed => Switch(ELightType.ReverseLight, isReversed);
        _listener.LockStateChanged += isLocked => Host.Tasks.Detach(FlashAsync(isLocked ? 1 : 2));
        if (_listener is IVehicleLightsStateListener beams)
        {
            beams.LowBeamsChanged += _ => ShowBeams(beams);
            beams.HighBeamsChanged += _ => ShowBeams(beams);
            ShowBeams(beams);
        }

        if (_listener is IVehicleIndicatorsStateListener indicators)
        {
            indicators.IndicatorsStateChanged += ChangeIndicatorState;
            ChangeIndicatorState(indicators.IndicatorsState);
        }

        // The handlers above run only on later events, so what is already on must be read once
        // here.
        Switch(ELightType.SideLight, _listener.IsEngineRunning);
        Switch(ELightType.BrakeLight, _listener.BrakePressed);
        Switch(ELightType.ReverseLight, _listener.DirectionReversed);
    }

    public void ChangeIndicatorState(EIndicatorsState state)
    {
        // A new choice ends a running flash, which would otherwise set the indicators again when
        // its wait is over.
        _flashing = _flashing.CancelToNull();
        Blink(state);
    }

    public void Update(float delta)
    {
        if (IndicatorsState == EIndicatorsState.Off)
        {
            Rest();
            return;
        }

        _time = (_time + delta) % (2 * IndicateTime);
        Show();
    }

    protected override void OnDestroyed() => _flashing = _flashing.CancelToNull();

    private void ShowBeams(IVehicleLightsStateListener beams) =>
        Switch(ELightType.HeadLight, beams.IsLowBeamsActive || beams.IsHighBeamsActive);

    private void Switch(ELightType type, bool isActive)
    {
        // Add and Remove return true only if the set changed, so a repeated state doesn't set the
        // lamps again.
        if (isActive ? _active.Add(type) : _active.Remove(type))
            Show();
    }

    private void Blink(EIndicatorsState state)
    {
        (IndicatorsState, _time) = (state, 0);
        Resume();
        Show();
    }

    /// <summary>All indicators tell that the doors are locked, or open.</summary>
    private async Task FlashAsync(int times)
    {
        _flashing = _flashing.CancelToNew();
        Blink(EIndicatorsState.All);
        // One full blink lasts 2 * IndicateTime: at 0.5, locking takes 1 second and unlocking 2.
        await Host.Tasks.Delay(times * 2 * IndicateTime, _flashing.Token);
        Blink(_listener is IVehicleIndicatorsStateListener indicators ? indicators.IndicatorsState : EIndicatorsState.Off);
    }

    private void Show()
    {
        foreach (var light in _lights)
            light.SetIntensity(IntensityOf(light));
    }

    /// <summary>While a lamp blinks, all else that it is lit for blinks with it.</summary>
    private float IntensityOf(VehicleEmissionLight light)
    {
        var (sum, blinks) = (0f, false);
        foreach (var (type, intensity) in light.LightData)
        {
            var isBlinking = type == ELightType.Indicator && Blinks(light);
            blinks |= isBlinking;
            sum += isBlinking || _active.Contains(type) ? intensity : 0;
        }

        // Brake 3 and indicator 2 in one lamp, both lit, give 5 at the peak and 2.5 halfway; with
        // the indicator off, a steady 3.
        return blinks ? sum * IndicatorsTimer / IndicateTime : sum;
    }

    /// <summary>
    /// A lamp with IsLeftIndicator false blinks for Right, as false equals false, but not for Left.
    /// </summary>
    private bool Blinks(VehicleEmissionLight light) => IndicatorsState switch
    {
        EIndicatorsState.Off => false,
        EIndicatorsState.All => true,
        _ => light.IsLeftIndicator is not { } isLeft || isLeft == (IndicatorsState == EIndicatorsState.Left),
    };
}
