/*
 * Checks how ClothesCart replaces, prices and sells pieces, and how it lays them over what is
 * worn. Start gives it the shop's list in the constructor, before any piece is added.
 */
using Korvane.Game.Core.Inventory;
using Korvane.Game.Meta.CharacterCustomization;
using Korvane.Game.Meta.Shop;
using Quillon;

namespace Korvane.Game.Tests.CharacterCustomization;

public sealed class ClothesCartTests
{
    private readonly ClothesCart _cart = new();

    /// <summary>
    /// The second number is the price: 1403 is expected at 450 below.
    /// </summary>
    public ClothesCartTests() => _cart.Start(new([new(1402, 700, 10), new(1403, 450, 5), new(1303, 150, 5)]));

    [Fact]
    public void There_is_one_thing_for_each_place_at_the_shops_price()
    {
        _cart.Add(EGeometry.Tors, Piece(1402, EGeometry.Tors), 0);
        _cart.Add(EGeometry.Hair, Piece(1303, EGeometry.Hair), 0);
        // This replaces 1402 but keeps its position, so the entries still list Tors before Hair.
        _cart.Add(EGeometry.Tors, Piece(1403, EGeometry.Tors), 2);

        Assert.Equal([450L, 150L], _cart.Entries.Values.Select(static entry => entry.Price));
        // The hair colour goes only with the hair; the other purchase carries an empty string.
        Assert.Equal([new(1403, 2, ""), new(1303, 0, "#7A2F1C")], _cart.CreatePurchases(Color.FromHex("7A2F1C")));
    }

    [Fact]
    public void What_is_tried_on_lies_over_the_cart_and_that_over_what_is_worn()
    {
        _cart.Add(EGeometry.Tors, Piece(1402, EGeometry.Tors), 0);
        Assert.Equal((1402u, 1702u), Seen());
        _cart.TryOn(new(EGeometry.Tors, Piece(1403, EGeometry.Tors), 0));
        Assert.Equal((1403u, 1702u), Seen());
        // Remove clears the place both in the cart and in what is tried on, so the worn 1404 shows
        // again.
        _cart.Remove(EGeometry.Tors);
        Assert.Equal((1404u, 1702u), Seen());

        (uint, uint) Seen()
        {
            // PutOver changes the dictionary it is given, so every look starts from a fresh one.
            // The cart has nothing for Shirt, and 1702 has to survive each time.
            var worn = new Dictionary<EGeometry, (ClothesInventoryItemConfig Item, uint MaterialIndex)>
            {
                [EGeometry.Tors] = (Piece(1404, EGeometry.Tors), 0), [EGeometry.Shirt] = (Piece(1702, EGeometry.Shirt), 0),
            };
            _cart.PutOver(worn);
            return (worn[EGeometry.Tors].Item.Id, worn[EGeometry.Shirt].Item.Id);
        }
    }

    private static ClothesInventoryItemConfig Piece(uint id, EGeometry place) => new() { Id = id, ClothesType = place };
}
