/*
 * Checks where the server believes a player to be when the client claims something else. The tests
 * send the thief into a room, a cell or a dealer's showroom by a console word, move the body on
 * the client's side, let the city run, and compare with the position and the room that the server
 * keeps. RoomOf reads that room. A false claim has to be ignored without breaking the line, while
 * a true one, such as arriving at the room's own place, has to be accepted.
 */
using System.Numerics;
using Korvane.Content.Scenes;
using Korvane.Content.Vehicles.Ownership;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Core.Teleport;
using Korvane.Game.Infrastructure.WorldStreaming;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Infrastructure.Possibilities;
using Korvane.Plan;

namespace Korvane.LocalWorld.Tests;

/// <summary>Rooms, their doors, and places where nobody can be.</summary>
public sealed partial class HostileClientTests
{
    /// <summary>Step by step, so that no single one is too long, and then insists on it.</summary>
    [Theory]
    [InlineData("enter cafe_1", 0, 300, 0, Label = "out of a shop through its ceiling")]
    [InlineData("jail 3600", 0, 300, 0, Label = "out of a cell")]
    [InlineData("", 0, -18, 0, Label = "below the street")]
    [InlineData("", 0, 70, 0, Label = "above the roofs")]
    [InlineData("", 0, 0, 300, Label = "elsewhere, all at once")]
    [InlineData("knock", 0, 0, 80, Label = "on the run, while knocked out")]
    public void Nobody_is_in_the_wrong_room_or_where_nobody_can_be(string word, float x, float y, float z)
    {
        if (word.Length > 0)
            _city.Say($"as {_thiefHere.OrderedId} {word}");
        // Long enough to be through the door, unlike in the test of the way between a door and its
        // room, which waits only one second.
        _city.Run(6);
        var body = _thief.Client.LocalPlayer!.Transform;
        if (_thiefHere.Get<NetworkCommonProvider>().CurrentInterior is { SceneName.Length: > 0 } room)
            body.Position = room.SpawnPosition - Vector3.UnitY * 300; // as an honest client does
        _city.Run(1);

        var (from, way) = (_thiefHere.Position, new Vector3(x, y, z));
        // Only the row "elsewhere, all at once" jumps in one step. The others take 100, so 300
        // upwards becomes 3 at a time and 80 along the street 0.8.
        var steps = way.Length() > 100 && y == 0 ? 1 : 100;
        // The first third of the rounds moves, and the rest repeats the end point; only the last
        // third is checked, when the server has had time to settle.
        for (var i = 1; i <= steps * 3; i++)
        {
            body.Position = from + way * Math.Min((float)i / steps, 1);
            _city.Run(0.1);
            // The server has to stay at least 60% of the way short of the claim: 180 of 300, or
            // 10.8 of the 18 below the street.
            if (i > steps * 2)
                Assert.InRange(Vector3.Distance(_thiefHere.Position, from + way), way.Length() * 0.6f, 1000);
        }

        Assert.True(_thief.Client.IsConnected);
    }

    /// <summary>A changed client never says that the city has loaded. An honest one on a slow machine stands still until then.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_staff_reach_whoever_has_a_body(bool walks)
    {
        var client = _city.Enter(3, isOwner: false, hasLoaded: false).Client;
        var here = _city.Resolve<WorldPlayers>().FindCharacter(3)!;
        foreach (var penalty in (string[])["mute", "weaponban", "prison"])
            _city.Say($"{penalty} {here.OrderedId} 5 rude");
        // The penalties have to hold already while the city loads: no chat, no weapons and no
        // shops.
        _city.Run(5);
        Assert.All((EPossibility[])[EPossibility.ChatWrite, EPossibility.WeaponHandle, EPossibility.Shop], banned => Assert.NotNull(_city.Resolve<Situations>().Check(here, banned)));
        Assert.Null(RoomOf(here)); // there is no room to load while the city does

        if (walks)
            client.LocalPlayer!.Transform.Position += Vector3.UnitX * 4;
        else
            client.Send(new PlayerWorldLoadedMessage());
        // Either sign of life, four units walked or the message itself, must bring the prisoner
        // into the cell.
        _city.RunUntil(() => RoomOf(here) == InteriorScenes.KeyOf(InteriorKind.Jail));
        _city.Say($"kick {here.OrderedId} rude");
        _city.RunUntil(() => _city.Resolve<WorldPlayers>().FindCharacter(3) is null);
    }

    /// <summary>Its machine says that it still loads the room, for ever.</summary>
    [Theory]
    [InlineData("jail 3600", 0, 60, Label = "off before the cell")]
    [InlineData("enter cafe_1", -300, 0, Label = "through the ground into somebody's room")]
    public void Nobody_walks_between_a_door_and_its_room(string word, float y, float z)
    {
        _city.Say($"as {_thiefHere.OrderedId} {word}");
        _city.Run(1);
        var (body, from) = (_thief.Client.LocalPlayer!.Transform, _thiefHere.Position);
        for (var i = 1; i <= 100; i++)
        {
            // Twenty seconds of small steps, and the server must keep the player within one unit
            // of where they stood.
            body.Position = from + new Vector3(0, y, z) * (i / 100f);
            _city.Run(0.2);
        }

        Assert.InRange(Vector3.Distance(from, _thiefHere.Position), 0, 1);
        // The way out of this state: once the body is where the room puts it, the server follows
        // again.
        body.Position = _thiefHere.Get<NetworkCommonProvider>().CurrentInterior.SpawnPosition - Vector3.UnitY * 300;
        _city.RunUntil(() => Vector3.Distance(body.Position, _thiefHere.Position) < 1);
    }

    [Fact]
    public void A_dealers_door_is_no_shield()
    {
        _city.Say($"as {_thiefHere.OrderedId} dealer cars_1");
        _city.Run(1);
        var body = _thief.Client.LocalPlayer!.Transform;
        body.Position += Vector3.UnitX * 8;
        _city.Run(1);
        // After 8 units the thief still counts as inside, and the victim cannot reach them even
        // with a range of 200. Null from CheckReach means within reach, hence the false.
        Assert.Equal((DealerScenes.Showroom, false), (RoomOf(_thiefHere), _victimHere.CheckReach(_thiefHere, 200) is null));

        body.Position += Vector3.UnitX * 4;
        _city.Run(1);
        // At 12 units in all the room is left, and reach returns in the same moment; nobody may be
        // outside and still out of reach.
        Assert.Equal((null, true), (RoomOf(_thiefHere), _victimHere.CheckReach(_thiefHere, 200) is null));
    }

    /// <summary>
    /// As the server sees it, not the client; null stands for the street.
    /// </summary>
    private static string? RoomOf(WorldPlayer player) => player.Get<NetworkCommonProvider>().CurrentInterior.SceneName;
}
