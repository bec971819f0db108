/*
 * Builds a farm without a server or players and lets its plants change state at a steady rate,
 * with their visuals following. Prepare sets up the worlds and templates, and GrowAsync waits for
 * the plant's template before it sows and adds its step to the loop. Field changes reach the
 * visuals only through the Changed event of the farm's dictionary.
 */
using System.Numerics;
using Korvane.Content.Farm;
using Korvane.Game.Core.Farm;
using Korvane.Game.Infrastructure.AssetManagement;
using Korvane.LocalWorld.Farm;
using Korvane.Plan;
using Quillon.Network;
using Quillon.Physics;
using Quillon.Rendering;

namespace Quillon.Benchmarks;

/// <summary>A farm with 120 plants on all its fields, and 20 workers who each do something to one of them every three seconds.</summary>
internal static class FarmBench
{
    private const int Workers = 20, FramesForStep = 150;

    public static void Prepare(Host host)
    {
        host.Add(new PhysicsWorld(host));
        host.Add(new RenderWorld(host));
        new FarmContent().AddTemplates(host.Assets, null);
        host.Tasks.Detach(GrowAsync(host));
    }

    private static async Task GrowAsync(Host host)
    {
        var template = await host.Assets.Load<Template>(AssetKeys.Of($"Plant/{ECropType.Strawberry}"));
        var built = new GameObject("Farm");
        built.Add<NetworkObject>();
        var (farm, seen) = (built.Add<NetworkFarm>(), new Dictionary<string, FarmPlantVisual>());
        // Must be set before the fields are sown, or the first plants would get no visual. A plant
        // just added also gets its state here, and one just removed is no longer found, so nothing
        // is set.
        farm.PointVisuals.Changed += (operation, id, _, plant) =>
        {
            if (operation == SyncDictionaryOperation.OP_REMOVE && seen.Remove(id!, out var gone))
                gone.Remove();
            else if (operation == SyncDictionaryOperation.OP_ADD)
                seen[id!] = template!.Spawn(plant.Position, Quaternion.Identity).Get<FarmPlantVisual>();
            seen.GetValueOrDefault(id!)?.SetState(plant.State);
        };
        var fields = Enumerable.Range(0, FarmFields.Count).Select(i => new FarmField(farm, FarmTable.Farms[0], i, static at => new(at.X, 0, at.Y))).ToArray();
        foreach (var field in fields)
            field.Sow(ECropType.Strawberry);

        var frame = 0;
        host.Loop.Add(FramePhase.Update, () =>
        {
            frame++;
            for (var worker = 0; worker < Workers; worker++)
            {
                // Workers take their turns 7 frames apart: worker 0 in frame 150, worker 1 in 143.
                // The last is 133 frames off, less than 150, so no two act in the same frame.
                if ((frame + worker * 7) % FramesForStep != 0)
                    continue;

                // Whole division keeps a worker at one plant for four steps, then moves on by
                // three: worker 0 is at plant 0 up to frame 450 and at plant 3 from frame 600.
                var (field, plant) = (fields[worker % fields.Length], (frame / FramesForStep / 4 * 3 + worker) % 20);
                // Goes on to the next of four states, and from 3 back to 0.
                field.Show(plant, (EFarmPointState)(((int)field.StateOf(plant) + 1) % 4));
            }
        });
    }
}
