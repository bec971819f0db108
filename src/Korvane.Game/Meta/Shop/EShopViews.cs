/*
 * Names the kind of screen that an entered shop opens.
 */
namespace Korvane.Game.Meta.Shop;

public enum EShopViews
{
    Category = 0,
    Detail = 1,
    BlackMarket = 2,
}
