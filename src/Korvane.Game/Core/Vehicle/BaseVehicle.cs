/*
 * Runs a vehicle on a client from the start of its networking to its destruction. OnCreated hooks
 * the network vehicle's start and stop; the start requests injection and hands
 * InitializeComponents to the model as its callback. That method starts the subclass and the other
 * parts, joins the updates and raises Initialized at the end. From then on BatchedUpdate holds the
 * body while there is no ground below it, slows it in plants and passes the frame on to
 * ClientUpdatables. Subclasses supply controls, lights, sounds and OnModelReady, and may override
 * Settle.
 */
using Korvane.Game.Core.Intersection;
using Korvane.Game.Core.Radio;
using Korvane.Game.Core.Triggers.TriggerDetection;
using Korvane.Game.Core.Vehicle.EmissionLight;
using Korvane.Game.Core.Vehicle.Fuel;
using Korvane.Game.Core.Vehicle.Model;
using Korvane.Game.Core.Vehicle.Network;
using Korvane.Game.Core.Vehicle.Parts;
using Korvane.Game.Core.Vehicle.StateListener;
using Korvane.Game.Core.Vehicle.Streaming;
using Korvane.Game.Core.Vehicle.VehicleSystem;
using Korvane.Game.Infrastructure.Camera;
using Korvane.Game.Infrastructure.Interfaces;
using Korvane.Game.Infrastructure.RequestInject;
using Korvane.Game.Infrastructure.Update;
using Quillon.Maths;
using Quillon.Physics;

namespace Korvane.Game.Core.Vehicle;

/// <summary>
/// The root of a vehicle on a client. Its networked parts arrive first; when the model stands too, all the others are
/// started, and the vehicle is initialized.
/// </summary>
public abstract class BaseVehicle : Component, IVehicle, IImpactor, IUpdatable
{
    private const float SecondsBetweenGroundLooks = 0.1f;
    private const float HeldBackPerMetre = 0.12f; // the share of its speed that a hedge takes

    /// <summary>
    /// One slot is enough, because the overlap query is only asked whether it finds anything.
    /// </summary>
    private readonly Collider[] _plants = new Collider[1];
    private UpdateService _updateService = null!; // comes by injection, before anything is initialized
    private VehicleDeepTracker? _sinkDetector;
    /// <summary>
    /// Seconds until the next search for ground. It starts at zero, so the first update searches at
    /// once.
    /// </summary>
    private float _toGroundLook;

    public bool IsInitialized { get; private set; }
    /// <summary>
    /// Looked up on first access and then kept, like the other parts here, so a component that is
    /// exchanged later isn't noticed.
    /// </summary>
    public Body Rigidbody => field ??= Object.Get<Body>();
    public Collider? Collider { get; private set; }
    public BoxBounds BoxBounds => field ??= Object.Get<BoxBounds>();
    public IVehicleStateListener StateListener => field ??= Object.Get<IVehicleStateListener>();
    public IVehicleModel Model => field ??= Object.Get<IVehicleModel>();
    public IVehicleFuel Fuel => field ??= Object.Get<IVehicleFuel>();
    public NetworkVehicle NetworkVehicle => field ??= Object.Get<NetworkVehicle>();
    public NetworkSeatsController NetworkSeats => field ??= Object.Get<NetworkSeatsController>();
    public NetworkDoorsController NetworkDoors => field ??= Object.Get<NetworkDoorsController>();
    public IEmissionLightController EmissionLightController => field ??= Object.Get<IEmissionLightController>();
    public IOwnershipStreamable OwnershipStreamable => field ??= Object.Get<IOwnershipStreamable>();
    public TriggerDetector TriggerDetector => field ??= Object.FindInChildren<TriggerDetector>(includeInactive: true)!;
    public VehicleTriggerMarker? TriggerMarker { get; private set; }
    public VehicleCameraFollow CameraFollow => field ??= Object.FindInChildren<VehicleCameraFollow>()!;
    /// <summary>
    /// A null isn't kept: while there is no radio, each access searches again.
    /// </summary>
    public RadioBehaviour? RadioBehaviour => field ??= Object.Find<RadioBehaviour>();
    public List<IUpdatable> ClientUpdatables { get; } = [];

    Vector3 IImpactor.Position => Transform.Position;
    float IImpactor.Mass => Rigidbody.Mass;
    Vector3 IImpactor.Velocity => Rigidbody.Velocity;

    protected UpdateService UpdateService => _updateService;

    public event Action? Initialized;
    public event Action? Destroying;

    public void Construct(UpdateService updateService) => _updateService = updateService;

    /// <summary>
    /// Calls back at once when the vehicle is ready, otherwise a single time when Initialized is
    /// raised. Callers needn't know which of the two applies.
    /// </summary>
    public void GetInitialized(Action<IVehicle>? callback)
    {
        if (IsInitialized)
            callback?.Invoke(this);
        else
            Initialized += Once;

        void Once()
        {
            // It may remove itself while the event is being raised, because the running invocation
            // has its own list of handlers.
            Initialized -= Once;
            callback?.Invoke(this);
        }
    }

    public abstract void SetCanControl(bool canControl);
    public abstract void TurnLight();
    public abstract void TurnHazard();
    public abstract void EnableInteriorSounds();
    public abstract void DisableInteriorSounds();

    public void SetColliderTag(string tag)
    {
        foreach (var collider in Rigidbody.Colliders)
            collider.Object.Tag = tag;
    }

    /// <summary>
    /// The base only tells the server. A subclass that also needs an effect on this client
    /// overrides it and calls the base, as Car does.
    /// </summary>
    public virtual void SetSink(bool isActive) => NetworkVehicle.TrySendSinkToServer(isActive);

    /// <summary>By index, because a component may add another one.</summary>
    public virtual void BatchedUpdate()
    {
        WaitForGround();
        BreakThroughPlants(Host.Time.Delta);
        for (var i = 0; i < ClientUpdatables.Count; i++)
            ClientUpdatables[i].BatchedUpdate();
    }

    /// <summary>It stands where the city has it, and nobody moves it.</summary>
    protected virtual void Settle() { }

    /// <summary>The model stands: the controller takes over its parts.</summary>
    protected abstract void OnModelReady();

    /// <summary>
    /// The service is still null when the client stops before injection has come.
    /// </summary>
    protected virtual void OnStopClient() => _updateService?.RemoveUpdatable(this);

    protected override void OnCreated()
    {
        NetworkVehicle.ClientStarted += OnStartClient;
        NetworkVehicle.ClientStopped += OnStopClient;
    }

    /// <summary>People who sit inside leave before the vehicle takes them along.</summary>
    protected override void OnDestroying()
    {
        Destroying?.Invoke();
        // Null when the vehicle goes before its model stood.
        _sinkDetector?.Dispose();
    }

    private void OnStartClient()
    {
        // Requested before the model is set up, because InitializeComponents uses the update
        // service without a check for null.
        RequestInjectUtils.RequestInject(Object);
        Model.SetupModel(InitializeComponents);
    }

    private void InitializeComponents()
    {
        Collider = Rigidbody.Colliders.FirstOrDefault();
        // The subclass goes first, so the parts that are initialized after it find the controller
        // already connected.
        Start(OnModelReady, this);
        foreach (var part in Object.FindAll<ICustomInitializable>())
            Start(part.Initialize, part);

        SizeTriggerDetector();
        TriggerMarker = Object.FindInChildren<VehicleTriggerMarker>();
        TriggerMarker?.Initialize(this);
        // The space goes in after the fifth character, so "ABCDE123" is shown as "ABCDE 123". The
        // generated plate must have at least five characters, or Insert throws.
        foreach (var plate in Object.FindAllInChildren<INumberPlate>())
            plate.Show(VehiclePlate.Generate(NetworkVehicle.Id).Insert(5, " "));
        _updateService.AddUpdatable(this);
        _sinkDetector = new VehicleDeepTracker(this);
        // Set before the event is raised, so a handler that calls GetInitialized is served at once
        // and doesn't wait for an event that won't come again.
        IsInitialized = true;
        Initialized?.Invoke();
    }

    /// <summary>Where the city hasn't arrived yet nothing would carry the vehicle, so it is held.</summary>
    private void WaitForGround()
    {
        _toGroundLook -= Host.Time.Delta;
        // A free vehicle searches for ground every 0.1 seconds, a held one in every frame, so that
        // it is let go as soon as the ground is there.
        if (_toGroundLook > 0 && !Rigidbody.IsKinematic)
            return;

        _toGroundLook = SecondsBetweenGroundLooks;
        // Equal values mean that the state has to change: held with ground below (true, true) is
        // released, free without ground (false, false) is held. In the other two cases it stays as
        // it is.
        if (Rigidbody.IsKinematic == HasGround())
            Rigidbody.IsKinematic = !Rigidbody.IsKinematic;
        else
            return;

        // Reached only right after a switch. A vehicle that was just released and that nobody
        // streams settles where it stands.
        if (!Rigidbody.IsKinematic && !OwnershipStreamable.HasStreamer)
            Settle();
    }

    /// <summary>Hedges and bushes let it pass, but hold it back.</summary>
    private void BreakThroughPlants(float delta)
    {
        // Slow vehicles skip the query, and one with a remote streamer isn't slowed here. At 10
        // m/s and a frame of 0.02 s the speed is divided by 1 + 0.12 * 10 * 0.02 = 1.024 and falls
        // to about 9.77, over 0.2 m of way. A division can't turn the direction round, however
        // long the frame is.
        var (box, speed) = (BoxBounds.LocalBoxBoundsData, Rigidbody.Velocity.Length());
        if (speed > 1 && !OwnershipStreamable.HasRemoteStreamer && Host.Get<PhysicsWorld>()
            .OverlapBox(Transform.ToWorldPoint(box.Center), box.Scale, Transform.Rotation, _plants, LayerMask.Of(Layers.Plants)) > 0)
            Rigidbody.Velocity /= 1 + HeldBackPerMetre * speed * delta;
    }

    /// <summary>One that sleeps lies on something. A wheel may have sunk in a little, so the search begins above.</summary>
    private bool HasGround() => Rigidbody is { IsAsleep: true, IsKinematic: false } || Host.Get<PhysicsWorld>().Ray(
        Rigidbody.Position + Vector3.UnitY, -Vector3.UnitY, out _, filter: new QueryFilter(LayerMask.Sturdy) { Ignore = Object });

    /// <summary>
    /// Logs what a part throws and doesn't pass it on, so InitializeComponents goes on with the
    /// next part and still reaches the end.
    /// </summary>
    private void Start(Action start, object part)
    {
        try
        {
            start();
        }
        catch (Exception e)
        {
            Log.Error($"{part.GetType().Name} of vehicle {NetworkVehicle.NetId}, model {Model.ModelId}, did not start", e);
        }
    }

    private void SizeTriggerDetector()
    {
        var box = BoxBounds.LocalBoxBoundsData;
        // Without bounds the detector keeps the pose and size it came with, instead of shrinking
        // to nothing.
        if (box.Scale == default)
            return;

        TriggerDetector.Transform.SetLocalPose(box.Center, Rotations.FromEuler(box.Angles));
        var volume = TriggerDetector.Object.Get<BoxCollider>();
        volume.Size = box.Scale;
        volume.Rebuild();
    }
}
