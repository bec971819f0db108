/*
 * Examines the ground floors of houses: how a wall is divided into fronts, which trade a window
 * shows, and whether the names above can be painted. Most tests take the houses of the plan, turn
 * their walls into frontages and read the fronts, which are runs of bays with a skin and perhaps a
 * door and a shop. Where the drawing matters, they draw into a pen or a picture and read back the
 * vertices or pixels.
 */
using Korvane.Content.City;
using Korvane.Plan;
using Quillon;

namespace Korvane.Content.Tests.City;

public sealed class ShopFrontTests(BuiltCity city) : IClassFixture<BuiltCity>
{
    [Fact]
    public void No_window_of_a_villa_lies_in_the_slope_behind_it()
    {
        var (land, walledUp) = (city.Plan.Terrain, 0);
        foreach (var house in city.Plan.Houses.SelectMany(block => block).Where(house => house.Look.Feature == Feature.Villa))
        {
            var back = new Frontage(house, 2, land);
            Assert.Equal(back.Bays, back.Fronts.Sum(front => front.Bays));
            // A front not closed with stone needs land lower than 0.4 m above the ground of the
            // house, measured at its middle: a front of 3 bays from bay 2 is probed at 3.5.
            Assert.All(back.Fronts.Where(front => front.Skin != Skin.Stone), front => Assert.True(land.LandAt(back.At(front.First + front.Bays / 2f)) < house.Ground + 0.4f));
            walledUp += back.Fronts.Count(front => front.Skin == Skin.Stone);
        }

        // If no villa had a walled-up front, the slopes would not have been put to the test at
        // all.
        Assert.NotEqual(0, walledUp);
    }

    [Fact]
    public void Every_bay_of_a_ground_floor_has_one_user_and_every_shop_a_door()
    {
        foreach (var side in city.Plan.Houses.SelectMany(block => block).SelectMany(Frontage.OnStreets))
        {
            // The bay at which the next front must begin. Fronts have to follow each other without
            // gap or overlap, and the last must end where the wall does.
            var bay = 0;
            foreach (var front in side.Fronts)
            {
                // A door counts only within the bays of its own front. A front without one must
                // say so with a negative number and may not have a shop.
                var hasDoor = front.Door >= front.First && front.Door < front.End;
                if (front.First != bay || front.Bays < 1 || (!hasDoor && (front.Door >= 0 || front.Shop is not null)))
                    Assert.Fail($"{front} at {side.From}");
                bay = front.End;
            }

            Assert.Equal(side.Bays, bay);
        }
    }

    [Fact]
    public void A_window_shows_the_trade_whose_name_hangs_above_it()
    {
        // Only walls whose fronts are all shops or low windows are taken, with one shop at least.
        var sides = city.Plan.BlocksIn(CityPlan.CellAt(FerrySquare.Fountain)).SelectMany(block => city.Plan.Houses[block]).SelectMany(Frontage.OnStreets)
            .Where(side => side.Fronts.TrueForAll(front => front.Shop is not null || front.Skin == Skin.LowWindows) && side.Fronts.Exists(front => front.Shop is not null)).ToList();

        Assert.NotEmpty(sides);
        Assert.All(sides, side =>
        {
            var pen = new Pen();
            side.Draw(pen, 1, 1);
            // Vertices are read in fours and the first speaks for its group: its slot is the skin,
            // and the whole part of its Uv.Y, wrapped at the number of trades, picks the trade.
            var shown = pen.ToMesh("Shops")!.Vertices.Chunk(4).Where(bays => (Skin)bays[0].Slot is Skin.Shop or Skin.ShopWindow).Select(bays => Trades.All[(int)bays[0].Uv.Y % Trades.All.Count]);
            // Repeated trades count once on both sides, but the order along the wall is compared
            // too.
            Assert.Equal(side.Fronts.Select(front => front.Shop?.Trade).OfType<Content.City.Trade>().Distinct(), shown.Distinct());
        });
    }

    [Fact]
    public void What_leaves_a_room_at_one_side_comes_back_at_the_other()
    {
        const int Size = 64;
        var picture = new byte[Size * Size * 4];
        new Diorama(Size, Size, plane: 1, low: 0, high: 3).Put(Motifs.Coin, Color.White, 0, 2, 1, 0.8f).Put(Diorama.Wide, 0, 1, static m => m.Box(80, 100, 10)).Develop(picture, 0);

        // Reads the fourth byte of a pixel near the left edge, in the middle and near the right
        // edge. Row 10, column 2 is at (10 * 64 + 2) * 4 + 3 = 2571. The two edges must be full
        // and the middle must not.
        foreach (var row in (int[])[10, 51])
            Assert.Equal([true, false, true], new[] { 2, Size / 2, Size - 3 }.Select(column => picture[(row * Size + column) * 4 + 3] == 255));
    }

    [Theory]
    [InlineData("Old Quay", "soup")]
    [InlineData("Saltgate", "antiques")]
    [InlineData("Exchange", "bank")]
    [InlineData("Assembly", "office")]
    [InlineData("Lyceum", "books")]
    [InlineData("Brickworks", "bar")]
    public void A_district_is_full_of_what_it_is_known_for(string district, string trade)
    {
        var shops = city.Plan.Streets.Blocks.Where(block => block.District.Name == district).SelectMany(block => city.Plan.Houses[block.Number])
            .SelectMany(Frontage.OnStreets).SelectMany(side => side.Fronts).Select(front => front.Shop).OfType<Content.City.Shop>().ToList();

        // A district without shops, or with a name that matches none, gives 0 / 0, and NaN lies
        // outside the range, so it fails as well.
        Assert.InRange(shops.Count(shop => shop.Trade.Id == trade) / (float)shops.Count, 0.1f, 0.6f);
    }

    [Fact]
    public void Every_name_can_be_painted_in_both_languages_and_has_a_place_on_the_sheets()
    {
        string[] names =
        [
            .. Places.All.Select(place => place.Name + place.RussianName), .. FairLane.Booths.Select(booth => booth.Name + booth.RussianName),
            .. Trades.Shops.Select(shop => shop.Name + shop.RussianName),
        ];

        Assert.All(names, name => Assert.True(name.All(Lettering.Knows), name));
        // Two shops with the same place on the sheets would show the same name.
        Assert.Distinct(Trades.Shops.Select(SignSheets.NameOf));
        Assert.All(Trades.Shops, shop => Assert.StartsWith("Names", $"{SignSheets.NameOf(shop).Skin}"));
    }
}
