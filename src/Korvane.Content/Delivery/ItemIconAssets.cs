/*
 * Names an icon for each item and colour, and registers a loader under that name's id, so
 * ReferenceOf and AddTo must agree.
 */
using Korvane.Content.Catalogue;
using Korvane.Content.Items;
using Korvane.Game.Infrastructure.AssetManagement;
using Quillon;
using Quillon.Assets;
using Quillon.Interface;

namespace Korvane.Content.Delivery;

/// <summary>Icons of items, ordered when somebody first asks for them.</summary>
public static class ItemIconAssets
{
    public static AssetReference ReferenceOf(int itemId, int color = 0) => AssetKeys.Of($"Icons/{itemId}/{color}");

    public static void AddTo(Host host)
    {
        var stock = DeliveredStock.Of(host);
        foreach (var item in ItemCatalogue.All)
        {
            for (var color = 0; color < ItemIcons.ColorsOf(item); color++)
            {
                // The loop has one variable for all its lambdas: with three colours, each would
                // later ask for colour 3.
                var chosen = color;
                host.Assets.Register<Picture>(ReferenceOf(item.Id, color).Id, () => ItemIcons.Get(item.Id, chosen, stock), onWorker: true);
            }
        }
    }
}
