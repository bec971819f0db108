using Korvane.Content.Delivery;
using Korvane.Content.Storage;
using Korvane.Content.Texts;
using Korvane.Game.Core.Player;
using Korvane.Game.Core.Player.Props;
using Korvane.Game.Infrastructure.AssetManagement;
using Quillon.Assets;

namespace Korvane.Content.Items;

/// <summary>Things that people carry and wear.</summary>
public sealed class ItemsContent : FeatureContent
{
    public override IEnumerable<GameText> Texts =>
    [
        .. GoodsTexts.All.SelectMany(item => item.Texts),
        .. ClothesTexts.All.SelectMany(item => item.Texts),
    ];

    public override IEnumerable<object> Tuning =>
    [
        Loads.Config,
        new PlayerPropConfig { Bindings = [new(EPlayerProp.WateringCan, AssetKeys.Of(HandItems.WateringCan), EPropSlot.RightHand)] },
    ];

    public override void AddTemplates(AssetSystem assets, Stock? stock)
    {
        new HandItems(stock).AddTo(assets);
        Loads.AddTo(assets, stock);
    }
}
