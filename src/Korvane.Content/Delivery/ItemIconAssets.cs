using Korvane.Content.Catalogue;
using Korvane.Content.Items;
using Korvane.Game.Infrastructure.AssetManagement;
using Quillon;
using Quillon.Assets;
using Quillon.Interface;

namespace Korvane.Content.Delivery;

/// <summary>Icons of items, painted from their models when somebody asks for them and kept on disk for the next start.</summary>
public static class ItemIconAssets
{
    public static AssetReference ReferenceOf(int itemId, int color = 0) => AssetKeys.Of($"Icons/{itemId}/{color}");

    public static void AddTo(Host host)
    {
        var icons = new ItemIcons(new ItemModels());
        foreach (var item in ItemCatalogue.All)
        {
            for (var color = 0; color < Math.Max((item.Effect as Clothes)?.Colors.Count ?? 1, 1); color++)
            {
                var chosen = color;
                host.Assets.Register<Picture>(ReferenceOf(item.Id, color).Id, () => icons.Get(item.Id, chosen), onWorker: true);
            }
        }
    }
}
