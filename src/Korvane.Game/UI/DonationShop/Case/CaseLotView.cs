using Korvane.Game.Meta.Donation;
using Quillon.Interface;

namespace Korvane.Game.UI.DonationShop.Case;

/// <summary>A prize, ready to be shown: on the shelf, on the reel, or won.</summary>
/// <param name="OpeningId">0 until it has been won.</param>
/// <param name="Label">What kind of thing it is.</param>
/// <param name="ReelShare">How much of the reel all prizes of its rarity take together.</param>
public sealed record CaseLotView(uint OpeningId, CaseLotData Lot, ELotTakeBlock TakeBlock, string Name, string Label, Picture? Icon, float ReelShare)
{
    /// <summary>Money is simply taken.</summary>
    public bool IsSellable => Lot.Type is ELotType.Vehicle or ELotType.InventoryItem;
}
