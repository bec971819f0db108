/*
 * Draws on ItemCatalogue for the texts of the items and for the props that players hold, while
 * HandItems adds the templates to which those props point.
 */
using Korvane.Content.Catalogue;
using Korvane.Content.Delivery;
using Korvane.Content.Storage;
using Korvane.Content.Texts;
using Korvane.Game.Core.Player;
using Korvane.Game.Core.Player.Props;
using Korvane.Game.Infrastructure.AssetManagement;
using Quillon.Assets;

namespace Korvane.Content.Items;

/// <summary>What the items of all features are called, and how they lie in a hand.</summary>
public sealed class ItemsContent : FeatureContent
{
    public override IEnumerable<GameText> Texts => ItemCatalogue.All.SelectMany(static item => item.Texts);

    public override IEnumerable<object> Tuning =>
    [
        new PlayerPropConfig
        {
            // Items whose Held has no prop get no binding, though HandItems still registers a
            // template for them. Held can't be null here, because OfCatalogue has filtered for it.
            Bindings = [.. HandItems.OfCatalogue.Where(static item => item.Held!.Prop != EPlayerProp.None).Select(static item =>
                new PlayerPropBinding(item.Held!.Prop, AssetKeys.Of(HandItems.NameOf(item)), EPropSlot.RightHand))],
        },
    ];

    public override void AddTemplates(AssetSystem assets, Stock? stock) => new HandItems(stock).AddTo(assets);
}
