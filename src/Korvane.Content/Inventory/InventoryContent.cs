/*
 * Hands the inventory's texts, screens, gallery pages, tuning and templates to the code that reads
 * a FeatureContent. Things dropped on the ground are left to DroppedItems, which gets both the
 * asset system, to add its templates, and a built network object, to give it its looks.
 */
using Korvane.Content.Delivery;
using Korvane.Content.Storage;
using Korvane.Content.Texts;
using Korvane.Game.Core.Inventory;
using Korvane.Game.Infrastructure.Network;
using Korvane.Game.UI.Inventory;
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers;
using Quillon;
using Quillon.Assets;
using Quillon.Interface;

namespace Korvane.Content.Inventory;

public sealed class InventoryContent : FeatureContent
{
    public override IEnumerable<GameText> Texts => InventoryTexts.All;

    public override IEnumerable<ScreenRow> Screens =>
    [
        Screen<PlayerInventoryViewProvider, PlayerInventoryView>(EViewSortingOrder.Center, GameScreens.Window),
        Screen<ExternalInventoryViewProvider, ExternalInventoryView>(EViewSortingOrder.Center, GameScreens.Window),
    ];

    public override IEnumerable<(string Name, Func<Canvas> Build)> Gallery => InventoryGallery.All;

    public override IEnumerable<object> Tuning => [new InventoryServiceConfig()];

    public override void AddTemplates(AssetSystem assets, Stock? stock) => DroppedItems.AddTo(assets, stock);

    public override void Dress(ENetworkObject kind, GameObject built, Stock? stock)
    {
        // The kind is compared with the number that NetworkedKind gives for the component type, so
        // objects of another kind leave here unchanged. The stock plays no part in the dressing.
        if (kind == NetworkedKind.NumberOf<NetworkInventoryDropItem>())
            DroppedItems.Dress(built);
    }
}
