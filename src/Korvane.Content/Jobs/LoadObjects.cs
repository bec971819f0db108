/*
 * Turns the entries of Loads into objects that can be carried. Config gives each load a table row
 * with its id, asset key and price; AddTo registers a template under the same key, and its
 * delegate fetches the model and calls Build when it runs. Both sides take the key from KeyOf, so
 * changing its form in that one place keeps row and template together.
 */
using Korvane.Content.Catalogue;
using Korvane.Content.Items;
using Korvane.Content.Storage;
using Korvane.Game.Core.Jobs;
using Korvane.Game.Core.Jobs.CarryJobs;
using Korvane.Game.Core.Player;
using Korvane.Game.Infrastructure.AssetManagement;
using Quillon;
using Quillon.Assets;
using Quillon.Rendering;

namespace Korvane.Content.Jobs;

/// <summary>Crates, sacks and barrels as objects for two arms.</summary>
internal static class LoadObjects
{
    public static CarryItemsFactoryConfig Config { get; } =
        new() { ItemsTable = new([.. Loads.All.Select(static item => new ItemInfo((uint)item.Id, KeyOf(item), item.Price))]) };

    public static void AddTo(AssetSystem assets, Stock? stock)
    {
        var (models, materials) = (new ItemModels(stock), ItemMaterials.Create());
        foreach (var item in Loads.All)
            assets.Register(KeyOf(item).Id, new Template($"Load {item.Id}", () => Build(models.Get(item.Id), materials)));
    }

    private static AssetReference KeyOf(Item item) => AssetKeys.Of($"Load/{item.Id}");

    private static GameObject Build(ItemModel model, Material[] materials)
    {
        var (load, view) = (new GameObject("Load"), new GameObject("View"));
        // Moves the view by the negated grip, so that the grip point of the mesh lies on the
        // origin of the load: a grip at (0, 20, 0) lowers the mesh by 20.
        view.Transform.LocalPosition = -model.Grip;
        view.Add(new MeshRenderer(model.Mesh, materials));
        load.Add(view);
        load.Add(new PortableItem { View = view });
        return load;
    }
}
