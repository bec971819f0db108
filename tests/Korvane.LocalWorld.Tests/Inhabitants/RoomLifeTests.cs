/*
 * Checks the regulars of public rooms: that their doings fit their spots, and that a room is
 * filled once and emptied only some time after the last player has left. The second test sends two
 * players through rooms by console command and counts the people below ground after each move.
 */
using Korvane.Content.Interiors;
using Korvane.Game.Core.Player.Network;
using Korvane.LocalWorld.Infrastructure.Console;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.PublicRooms;
using Korvane.Plan;
using Quillon.Network;

namespace Korvane.LocalWorld.Tests.Inhabitants;

public sealed class RoomLifeTests
{
    /// <summary>
    /// It holds both ways: a sitting doing needs a resting spot, and a resting spot allows only
    /// sitting ones.
    /// </summary>
    [Fact]
    public void Regulars_sit_only_where_there_is_a_seat()
    {
        var rooms = new InteriorTemplates();
        Assert.All(Enum.GetValues<InteriorKind>(), kind => Assert.All(Regulars.Of(kind), regular =>
            Assert.All(regular.Doings, doing => Assert.Equal(rooms.SpotOf(kind, regular.Spot).IsResting, doing.StartsWith("sit_")))));
    }

    [Fact]
    public void A_room_has_its_people_once_and_they_stay_while_the_last_player_only_steps_out()
    {
        using var city = new TestCity(isInhabited: true);
        var (first, _) = (city.Enter(1), city.Enter(2));
        var regulars = Regulars.Of(Places.Named("cafe_1").Room!.Value).Length;

        Enter(1, "cafe_1");
        Enter(2, "cafe_1");
        city.Run(1);
        Assert.Equal(regulars, CountIndoors());

        first.Client.Disconnect();
        city.Run(1);
        Assert.Equal(regulars, CountIndoors());

        // Ten seconds after the last guest has left, the café still has its people beside those of
        // the shop; after 125 seconds only the shop has.
        Enter(2, "shop_1");
        city.Run(10);
        Assert.Equal(regulars + Regulars.Of(InteriorKind.Grocery).Length, CountIndoors());

        city.Run(115);
        Assert.Equal(Regulars.Of(InteriorKind.Grocery).Length, CountIndoors());

        void Enter(uint character, string place)
        {
            using (city.World.Host.Enter())
                city.Resolve<ConsoleWords>().Run($"enter {place}", city.Resolve<WorldPlayers>().FindCharacter(character));
        }

        // Rooms lie deep below the streets, so whatever is lower than half that depth is indoors,
        // in whichever room.
        int CountIndoors() => city.World.Host.Get<NetworkServer>().Objects.Values
            .Count(thing => thing.Object.Find<SyncDataFromServer>() is not null && thing.Object.Transform.Position.Y < -InteriorTemplates.Depth / 2);
    }
}
