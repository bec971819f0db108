using System.Numerics;
using Korvane.Game.Core.Vehicle.Parts;
using Quillon;
using Quillon.Network;

namespace Korvane.Game.Core.Vehicle.Model;

/// <summary>A car whose owner has chosen its parts.</summary>
public sealed partial class NetworkPartialCarModel : NetworkCarModel
{
    private const float Millimetre = 0.001f;

    private CarPartSetuper _setuper = null!; // comes by injection

    [SyncVar] public partial PartsData PartsData { get; private set; } = PartsData.Empty;

    public void Construct(CarPartSetuper setuper) => _setuper = setuper;

    protected override async Task CreateAsync(CancellationToken token)
    {
        if (ModelConfig is not PartialModelConfig config)
            throw new InvalidDataException($"Model {ModelId} has no parts");

        // Asleep until all parts are there, so that its colliders appear in one step.
        var model = new GameObject("Model") { Active = false };
        var offset = CarControlData.ModelOffset;
        model.Transform.LocalPosition = new Vector3(offset.X, offset.Y, offset.Z) * Millimetre;
        Object.Add(model);
        await _setuper.SetupAsync(model, config, config.DefaultPartsPreset.Expand(PartsData), token);
        model.Active = true;
    }
}
