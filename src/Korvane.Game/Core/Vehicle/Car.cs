/*
 * Joins the driver's input, the network state and the parts of the model to a CarController.
 * OnModelReady connects the parts, brings the controller up to the state that the network vehicle
 * already has, makes the sounds and joins the fixed updates. While the component is enabled,
 * events keep engine, drift mode and streamer in step. Each frame passes input and distance to the
 * controller, and each physics step drives it. Construct has to run before control is given or the
 * component is disabled, because both use the lamp keys made there.
 */
using Korvane.Game.Core.Vehicle.CarPhysics;
using Korvane.Game.Core.Vehicle.EmissionLight;
using Korvane.Game.Core.Vehicle.Model;
using Korvane.Game.Core.Vehicle.Network;
using Korvane.Game.Core.Vehicle.Network.CarPhysics;
using Korvane.Game.Core.Vehicle.Sound;
using Korvane.Game.Core.Vehicle.Streaming;
using Korvane.Game.Infrastructure.Audio;
using Korvane.Game.Infrastructure.Update;
using Quillon.Physics.Vehicles;
using Quillon.Rendering;

namespace Korvane.Game.Core.Vehicle;

public sealed class Car : BaseVehicle, IFixedUpdatable
{
    private const float DistantMetres = 40;

    private readonly CarRescue _rescue = new();

    private IAudioService _audio = null!; // comes by injection
    private CarInputManager _input = null!;
    private CarTracesService _traces = null!;
    private LampKeys _lampKeys = null!;
    private RenderWorld? _world; // null on a client that shows nothing
    private CarSound? _carSound; // null until the model stands, and for a model without sounds

    public CarController Controller => field ??= Object.Get<CarController>();
    public CarInputSync ControllerNetwork => field ??= Object.Get<CarInputSync>();
    public NetworkCarModel CarModel => field ??= Object.Get<NetworkCarModel>();

    public void Construct(IAudioService audio, CarInputManager input, CarTracesService traces)
    {
        (_audio, _input, _traces) = (audio, input, traces);
        // The beams flip with each press, while the indicators go through Indicate. The cast goes
        // by number, so the key's values must match those of Indicators.
        _lampKeys = new(input, () => Controller.LowBeam = !Controller.LowBeam,
            () => Controller.HighBeam = !Controller.HighBeam, state => Indicate((Indicators)state));
    }

    /// <summary>Whoever lets go leaves the handbrake on.</summary>
    public override void SetCanControl(bool canControl)
    {
        Controller.CanControl = canControl;
        // BatchedUpdate writes the input only while the car can be controlled, so without this the
        // last throttle would stay in force after the driver lets go.
        Controller.Input = default;
        _lampKeys.IsHeld = canControl;
    }

    /// <summary>
    /// Steps from off to low beam, then to both, then back to off; high beam alone also goes to
    /// off. The right side is read completely before anything is written, so both results come from
    /// the old state.
    /// </summary>
    public override void TurnLight() =>
        (Controller.LowBeam, Controller.HighBeam) = (!Controller.HighBeam, !Controller.HighBeam && Controller.LowBeam);

    /// <summary>
    /// If only the left side blinks, this replaces it with all; if all blink already, they go off.
    /// </summary>
    public override void TurnHazard() => Indicate(Indicators.All);

    /// <summary>On this client only; the server's flag switches it for everybody.</summary>
    public void TurnDriftMode(bool isActive) => Controller.Behaviour = isActive ? CarBehaviour.Drift : null;

    public override void SetSink(bool isActive)
    {
        base.SetSink(isActive);
        // This also keeps the rescue from running in BatchedFixedUpdate.
        Controller.IsSunken = isActive;
    }

    public override void EnableInteriorSounds() => _carSound?.EnableInteriorSounds();
    public override void DisableInteriorSounds() => _carSound?.DisableInteriorSounds();

    public override void BatchedUpdate()
    {
        base.BatchedUpdate();
        _carSound?.BatchedUpdate();
        ControllerNetwork.BatchedUpdate();
        // Input and distance are set before the controller's own update, so that it works with the
        // values of this frame.
        if (Controller.CanControl)
            Controller.Input = _input.Current;
        // Without a render world the comparison with null gives false, so the car never counts as
        // distant there.
        Controller.IsDistant = _world?.ApparentDistance(Rigidbody.Position) > DistantMetres;
        Controller.BatchedUpdate(Host.Time.Delta);
    }

    public void BatchedFixedUpdate()
    {
        Controller.BatchedFixedUpdate(Host.Time.FixedDelta);
        if (Controller is { CanControl: true, IsExternallyControlled: false, IsSunken: false })
            _rescue.Update(Controller, Host.Time.FixedDelta);
    }

    protected override void OnModelReady()
    {
        _world = Host.TryGet<RenderWorld>(out var world) ? world : null;
        // Goes first, because it initializes the controller on which the next calls act. Events
        // only report later changes, so the state that holds now has to be read here.
        CarAssembly.Connect(this, _traces);
        CarModel.ApplyControlData();
        TurnEngine(NetworkVehicle.IsEngineRunning);
        TurnDriftMode(NetworkVehicle.IsDriftModeActive);
        // The argument doesn't matter, as the handler asks OwnershipStreamable instead.
        OnStreamerChanged(default);
        if (Model.SoundConfig is { } sounds)
            _carSound = new CarSound(_audio, this, sounds);
        else
            Log.Warning($"Model {Model.ModelId} has no sounds, the car drives in silence");
        // Joined at the end, so no physics step reaches a controller that isn't connected yet.
        UpdateService.AddFixedUpdatable(this);
    }

    protected override void Settle() => Controller.Settle();

    protected override void OnStopClient()
    {
        base.OnStopClient();
        UpdateService?.RemoveFixedUpdatable(this);
    }

    protected override void OnEnabled()
    {
        NetworkVehicle.DriftModeChanged += TurnDriftMode;
        NetworkVehicle.EngineStateChanged += TurnEngine;
        OwnershipStreamable.StreamerChanged += OnStreamerChanged;
        OwnershipStreamable.Returned += Settle;
    }

    protected override void OnDisabled()
    {
        NetworkVehicle.DriftModeChanged -= TurnDriftMode;
        NetworkVehicle.EngineStateChanged -= TurnEngine;
        OwnershipStreamable.StreamerChanged -= OnStreamerChanged;
        OwnershipStreamable.Returned -= Settle;
        // Enabling the car again doesn't take the lamp keys back; that needs another
        // SetCanControl(true).
        _lampKeys.IsHeld = false;
    }

    protected override void OnDestroyed() => _carSound?.Dispose();

    /// <summary>Pressed again, the same switch turns them off.</summary>
    private void Indicate(Indicators state) =>
        Controller.Indicators = Controller.Indicators == state ? Indicators.Off : state;

    private void TurnEngine(bool isRunning)
    {
        if (isRunning)
            Controller.StartEngine();
        else
            Controller.KillEngine();
    }

    private void OnStreamerChanged(NetworkStreamerData streamer) =>
        Controller.IsExternallyControlled = OwnershipStreamable.HasRemoteStreamer;
}
