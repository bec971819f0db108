using Korvane.Game.Core.Vehicle.Parts;
using Korvane.Game.Infrastructure.AssetManagement;
using Quillon.Assets;
using Quillon.Tasks;

namespace Korvane.Game.Core.Vehicle.Model;

/// <summary>Puts a car together: each part where those that stand already have a place for it, one kind in a frame.</summary>
public sealed class CarPartSetuper(NetworkPrefabsVisualFactory visuals, FrameTasks tasks)
{
    private readonly HashSet<AssetReference> _missing = []; // each is told once, however many cars want it

    /// <summary>What is missing, or has no place, is left off.</summary>
    /// <param name="mounted">Hears of each piece.</param>
    public async Task SetupAsync(GameObject model, PartialModelConfig config, CarPartsSet set, Action<ECarPartType, CarPart> mounted,
        CancellationToken token)
    {
        foreach (var (type, id) in set.InBuildOrder())
        {
            if (!config.TryGetPartConfig(type, id, out var part))
                continue;

            var places = FindPlaces(model, type);
            if (places.Count == 0)
                Miss(part, $"has no place on '{model.Root}'");

            foreach (var place in places)
            {
                if (await CreateAsync(part, place?.Object ?? model, token) is not { } piece)
                    break;

                if (place is not null)
                    piece.Mount(place);
                mounted(type, piece);
            }

            await tasks.NextFrame(token: token);
        }
    }

    /// <summary>Null stands for the model itself.</summary>
    private static List<CarPartPlace?> FindPlaces(GameObject model, ECarPartType type)
    {
        if (type is ECarPartType.Interior or ECarPartType.Body)
            return [null];

        var places = model.FindAllInChildren<CarPartPlace>(includeInactive: true).Where(place => place.PartType == type);
        return [.. type is ECarPartType.Wheel or ECarPartType.Disk or ECarPartType.Exhaust or ECarPartType.NumberPlate ? places : places.Take(1)];
    }

    private async Task<CarPart?> CreateAsync(CarPartConfig part, GameObject parent, CancellationToken token)
    {
        if (_missing.Contains(part.PrefabRef))
            return null;

        var piece = await visuals.CreateVisualAsync<CarPart>(part.PrefabRef, parent, token);
        token.ThrowIfCancellationRequested();
        if (piece is null)
            Miss(part, "can't be loaded");
        return piece;
    }

    private void Miss(CarPartConfig part, string why)
    {
        if (_missing.Add(part.PrefabRef))
            Log.Warning($"The {part.Type} {part.Name} {why}, it is left off");
    }
}
