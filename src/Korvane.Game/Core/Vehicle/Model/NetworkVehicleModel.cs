/*
 * Builds the visible model for a synchronized model number and answers questions about it from the
 * config. SetupModel looks up the config, sets the bounds and hands this component to the factory
 * with a cancellation token. BuildAsync then lets CreateAsync make the objects, paints them and
 * calls back. Stopping the client or destroying the object cancels a build under way.
 */
using Korvane.Game.Core.Intersection;
using Korvane.Game.Core.Vehicle.PaintColor;
using Korvane.Game.Core.Vehicle.Sound;
using Korvane.Game.Infrastructure.AssetManagement;
using Korvane.Game.Infrastructure.Enums;
using Korvane.Game.Infrastructure.Extensions;
using Quillon.Network;

namespace Korvane.Game.Core.Vehicle.Model;

/// <summary>Turns the number of a model into the vehicle that is seen.</summary>
public abstract partial class NetworkVehicleModel : NetworkComponent, IVehicleModel
{
    private IVehicleConfigService _configService = null!; // both come by injection, before SetupModel
    private VehicleModelFactory _modelFactory = null!;
    private CarConfig? _config; // null until the number is known
    private CancellationTokenSource? _building;
    private Action? _onComplete;

    [SyncVar] public partial uint ModelId { get; private set; }
    [SyncVar(nameof(OnColorChanged))] public partial Color Color { get; private set; }

    public abstract int MaxSpeed { get; }
    /// <summary>
    /// Until SetupModel has found a config, this and the facts below answer with neutral values
    /// instead of throwing.
    /// </summary>
    public int MaxFuel => _config?.ControlConfig.GetMaxFuel() ?? 0;
    public EVehicleFuelType FuelType => _config?.ControlConfig.GetFuelType() ?? EVehicleFuelType.Gas;
    public ELicense License => _config?.License ?? ELicense.None;
    public IVehicle Vehicle => field ??= Object.Get<IVehicle>();
    public string Name => _config?.Name ?? "";
    public VehicleCameraConfig? CameraConfig => _config?.CameraConfig;
    public CarSoundConfig? SoundConfig => _config?.SoundConfig;
    public VehiclePaint Paint => field ??= Object.Get<VehiclePaint>();

    protected VehicleModelConfig? ModelConfig => _config?.ModelConfig;
    protected NetworkPrefabsVisualFactory Visuals { get; private set; } = null!; // comes by injection

    public void Construct(IVehicleConfigService configService, VehicleModelFactory modelFactory,
        NetworkPrefabsVisualFactory visuals) =>
        (_configService, _modelFactory, Visuals) = (configService, modelFactory, visuals);

    /// <summary>
    /// A bounds centre of exactly zero counts as not set. The point then comes from the collider's
    /// bounds, or from the vehicle's own position while it has no collider.
    /// </summary>
    public Vector3 GetSinkPoint() => _config?.LocalBounds.Center is { } center && center != default
        ? Transform.ToWorldPoint(center)
        : Vehicle.Collider?.Bounds.Center ?? Transform.Position;

    public void SetupModel(Action? onComplete)
    {
        // An unknown number ends here: nothing is queued and onComplete isn't called. The failed
        // lookup also leaves the config null.
        if (!_configService.TryGetModelConfig(ModelId, out _config))
        {
            Log.Error($"Model Config with id {ModelId} not found");
            return;
        }

        Object.Get<BoxBounds>().SetBounds(_config.LocalBounds);
        // Stored before the model is queued, because BuildAsync reads it at the end.
        _onComplete = onComplete;
        // A second call gives up the build begun by the first, so that two models don't end up on
        // one vehicle.
        _building = _building.CancelToNew();
        _modelFactory.AddModelToSetup(this, _building.Token);
    }

    /// <summary>Makes the model and tells the vehicle, unless the token ends it before.</summary>
    internal async Task BuildAsync(CancellationToken token)
    {
        await CreateAsync(token);
        // CreateAsync may return normally after a cancellation, so this check keeps an abandoned
        // build from painting or calling back.
        token.ThrowIfCancellationRequested();
        Paint.Initialize();
        // Takes the colour as it is now, which covers a change that arrived during the build.
        Paint.SetColor(Color);
        _onComplete?.Invoke();
    }

    /// <summary>One template holds the whole model, unless a derived class knows better.</summary>
    protected virtual async Task CreateAsync(CancellationToken token)
    {
        if (ModelConfig is not ImpartialModelConfig whole)
            throw new InvalidDataException($"Model {ModelId} names no template");

        var model = await Visuals.CreateVisualAsync<GameObject>(whole.PrefabReference, Object, token);
        // Null is an error only while the token stands; after a cancellation BuildAsync stops the
        // build itself.
        if (model is null && !token.IsCancellationRequested)
            throw new InvalidDataException($"The template of model {ModelId} is missing");
    }

    /// <summary>The object lives on to the end of the frame, and may only be hidden.</summary>
    protected override void OnStopClient() => _building = _building.CancelToNull();

    protected override void OnDestroyed() => _building = _building.CancelToNull();

    /// <summary>
    /// Find lets a colour that comes before the paint component exists pass without effect;
    /// BuildAsync applies it later.
    /// </summary>
    private void OnColorChanged(Color before, Color now) => Object.Find<VehiclePaint>()?.SetColor(now);
}
