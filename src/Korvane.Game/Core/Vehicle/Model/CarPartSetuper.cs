using Korvane.Game.Core.Vehicle.Parts;
using Korvane.Game.Infrastructure.AssetManagement;
using Quillon;
using Quillon.Tasks;

namespace Korvane.Game.Core.Vehicle.Model;

/// <summary>Puts a car together: each part where those that stand already have a place for it, one kind in a frame.</summary>
public sealed class CarPartSetuper(NetworkPrefabsVisualFactory visuals, FrameTasks tasks)
{
    public async Task SetupAsync(GameObject model, PartialModelConfig config, CarPartsSet set, CancellationToken token)
    {
        foreach (var (type, id) in set.InBuildOrder())
        {
            if (!config.TryGetPartConfig(type, id, out var part))
                continue;

            if (type is ECarPartType.Interior or ECarPartType.Body)
                await visuals.CreateVisualAsync<CarPart>(part.PrefabRef, model, token);
            else
                await MountAsync(model, part, token);
            await tasks.NextFrame(token: token);
        }
    }

    private async Task MountAsync(GameObject model, CarPartConfig part, CancellationToken token)
    {
        var places = model.FindAllInChildren<CarPartPlace>(includeInactive: true)
            .FindAll(place => place.PartType == part.Type);
        if (places.Count == 0)
            Log.Warning($"'{model}' has no place for the {part.Type} {part.Name}, it is left off");
        if (!IsMountedEverywhere(part.Type))
            places = places[..Math.Min(places.Count, 1)];

        foreach (var place in places)
        {
            var mounted = await visuals.CreateVisualAsync<CarPart>(part.PrefabRef, place.Object, token);
            mounted?.Mount(place);
        }
    }

    private static bool IsMountedEverywhere(ECarPartType type) =>
        type is ECarPartType.Wheel or ECarPartType.Disk or ECarPartType.Exhaust or ECarPartType.NumberPlate;
}
