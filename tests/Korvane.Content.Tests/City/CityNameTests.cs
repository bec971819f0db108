/*
 * Checks the city's places against the tables that describe them: the Russian texts, the built
 * plan, the district map and the hands of a clock. The tests share one built city through the
 * class fixture and only read from it. Counts in the test data are written out by hand, so adding
 * a numbered text means raising its count here too.
 */
using System.Numerics;
using Korvane.Content.City;
using Korvane.Content.Interiors;
using Korvane.Content.Texts;
using Korvane.Plan;

namespace Korvane.Content.Tests.City;

/// <summary>Ids never change and texts, saves and errands refer to them, so none may lead nowhere.</summary>
public sealed class CityNameTests(BuiltCity city) : IClassFixture<BuiltCity>
{
    private static readonly IReadOnlyDictionary<string, string> Russian = GameTexts.In(GameTexts.Russian);

    [Theory]
    [InlineData("_place_{0}_", "spawn 1 cafe 1 garage 3 licence 1 shop 8 clothes 4 boutique 1 mask 1 barber 2 cars 2 rent 2 impound 1 parking 3 gas_station 8")]
    [InlineData("_place_{0}_", "townhall 1 bank 1 hospital 2 police 1 jail 1 media 1 army 1 realtor 1 gunshop 2 blackmarket 1 parts 1 port 1 taxi 1 truck 1")]
    [InlineData("_place_{0}_", "store 4 farm 2 tackle 1 fishmarket 1 fish 5 house 9 gang 5 mark 17 guard 4 steal 4 wall 3")]
    [InlineData("_{0}", "district 18 road 14 bridge 4 faction 9 territory 6 law 12 job 5 npc 21 home 3 vehicle 17 case 2 kvService 5")]
    [InlineData("_{0}", "lawGroup 4 licenseClass 9 melee 3 phoneApp 10 serviceNumber 5 achievement 5")]
    [InlineData("_rank{0}_", "1 7 2 7 3 7 4 7 5 5 6 5 7 5 8 5 9 5")]
    public void Every_number_up_to_the_last_has_a_name(string pattern, string counts)
    {
        // The string is read as pairs of prefix and last number: "bank 1 hospital 2" gives "bank",
        // "1" and then "hospital", "2". An odd number of words would break the indexing below.
        foreach (var kind in counts.Split(' ').Chunk(2))
        {
            var (prefix, last) = (pattern.Replace("{0}", kind[0]), int.Parse(kind[1]));
            Assert.All(Enumerable.Range(1, last), number => Assert.Matches("[А-Я]", Assert.Contains(prefix + number, Russian)));
            // The number after the last must be missing, so a text added without raising the count
            // fails as well as a text lost.
            Assert.DoesNotContain(prefix + (last + 1), Russian);
        }
    }

    [Fact]
    public void Every_place_is_built_and_its_door_is_the_same_from_both_sides()
    {
        var rooms = new InteriorTemplates();
        Assert.All(Places.All.Where(place => place.Kind is not ("spawn" or "fish")), place =>
        {
            // Sights have no door or room to check; it is enough that one stands at exactly the
            // same position.
            if (place.Kind == "mark")
            {
                Assert.Contains(Sights.All, sight => sight.Place == place.Position);
                return;
            }

            var (door, room) = (Assert.NotNull(city.Plan.FindDoor(place)), Assert.NotNull(place.Room));
            Assert.Equal(door.Kind, rooms.RoomOf(room).DoorKind);
            // Things that are not floor must keep half a metre from the doorstep and 0.4 metres
            // from the place itself, or a player could not get there.
            Assert.All(city.Plan.ObstaclesOf(city.Plan.BlockAt(place.Position)!.Number).Where(thing => !thing.IsFloor), thing =>
                Assert.True(thing.DistanceTo(new(door.Step.X, door.Step.Z)) > 0.5f && thing.DistanceTo(place.Position) > 0.4f, $"something stands in the way at {thing.Foot}"));
        });
    }

    [Fact]
    public void Whoever_stands_at_a_place_reads_its_name_off_the_shore_too()
    {
        var map = DistrictMap.Create();
        Assert.All(Places.All.Where(static place => place.Name.Length > 0), place =>
        {
            var here = new Vector3(place.Position.X, 0, place.Position.Y);
            var cell = map.GetCellIndex(here);
            Assert.NotEmpty(map.GetLocationId(map.GetLocationIndex(cell, here, map.GetDistrictIndex(cell, here))));
        });
    }

    [Theory]
    [InlineData("00:04", 0, 0)]
    [InlineData("00:00", 358, 336)]
    [InlineData("15:34", 105, 180)]
    public void The_Late_Clock_is_four_minutes_slow(string time, float hourHand, float minuteHand)
    {
        // A day is 1, and the second argument of HandAt is the turns a hand makes in it. At 15:34
        // the clock shows 15:30, so the hour hand stands at 3.5 × 30 = 105 degrees and the minute
        // hand at 180.
        var day = (float)TimeSpan.Parse(time, System.Globalization.CultureInfo.InvariantCulture).TotalDays;

        Assert.Equal(hourHand, float.RadiansToDegrees(Monuments.HandAt(day, 2)), 0.1f);
        Assert.Equal(minuteHand, float.RadiansToDegrees(Monuments.HandAt(day, 24)), 0.1f);
    }
}
