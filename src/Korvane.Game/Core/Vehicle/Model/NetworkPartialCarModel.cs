/*
 * Builds a car from separate parts inside the build that the base class runs. The server's
 * PartsData is laid over the config's default preset, the setuper mounts the resulting set piece
 * by piece, and each piece is recorded here so that others can ask for it by type. The model wakes
 * last; the base class then initializes the paint and reports completion.
 */
using Korvane.Game.Core.Vehicle.ControlConfig;
using Korvane.Game.Core.Vehicle.Parts;
using Korvane.Game.Infrastructure.AssetManagement;
using Quillon.Network;
using Quillon.Rendering;

namespace Korvane.Game.Core.Vehicle.Model;

/// <summary>A car whose owner has chosen its parts.</summary>
public sealed partial class NetworkPartialCarModel : NetworkCarModel
{
    /// <summary>
    /// Turns the whole offset into metres: an offset of 250 becomes 0.25.
    /// </summary>
    private const float Millimetre = 0.001f;

    /// <summary>
    /// Grows in mounting order while the build runs, so a caller that asks early sees only the
    /// parts mounted so far.
    /// </summary>
    private readonly List<(ECarPartType Type, CarPart Part)> _parts = [];
    private CarPartSetuper _setuper = null!; // both come by injection
    private IAssetProvider _assets = null!;

    [SyncVar] public partial PartsData PartsData { get; private set; } = PartsData.Empty;

    /// <summary>What it is built from. Null until that has begun.</summary>
    public CarPartsSet? CurrentSet { get; private set; }

    public void Construct(CarPartSetuper setuper, IAssetProvider assets) => (_setuper, _assets) = (setuper, assets);

    public IEnumerable<CarPart> GetParts(ECarPartType type) => _parts.Where(known => known.Type == type).Select(static known => known.Part);
    public CarPart? GetPart(ECarPartType type) => GetParts(type).FirstOrDefault();

    protected override async Task CreateAsync(CancellationToken token)
    {
        if (ModelConfig is not PartialModelConfig config)
            throw new InvalidDataException($"Model {ModelId} has no parts");

        // Asleep until all parts are there, so that its colliders appear in one step.
        var model = new GameObject("Model") { Active = false };
        var offset = CarControlData.ModelOffset;
        model.Transform.LocalPosition = new Vector3(offset.X, offset.Y, offset.Z) * Millimetre;
        Object.Add(model);
        // Set before the first await, so the chosen set can be read while its parts are still
        // loading.
        CurrentSet = config.DefaultPartsPreset.Expand(PartsData);
        await _setuper.SetupAsync(model, config, CurrentSet, (type, part) => _parts.Add((type, part)), token);
        if (config.AmbientOcclusionTextureRef.IsValid && await _assets.Load<Texture>(config.AmbientOcclusionTextureRef) is { } shading)
            Paint.SetAmbientOcclusion(shading);
        model.Active = true;
    }
}
