/*
 * Runs one city with two clients and checks what each of them learns about the other. Commands
 * given with Say act on the world, Run lets time pass so that news can reach the clients, and the
 * checks then read the client's side or the world's own services. The last test also restarts the
 * city to see what it has kept about its people.
 */
using System.Numerics;
using Korvane.Game.Infrastructure.Network.Disconnect;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.LocalWorld.Documents;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.NPC;

namespace Korvane.LocalWorld.Tests;

public sealed class TwoCitizensTests : IDisposable
{
    private readonly TestCity _city = new();

    public void Dispose() => _city.Dispose();

    [Fact]
    public void Two_people_see_each_other_walk_until_one_is_sent_home()
    {
        var ada = _city.Enter(1);
        var tom = _city.Enter(2);
        // This is Ada's body as Tom's client has it, so comparing it with her own shows what has
        // travelled through the world.
        var shownAda = tom.Client.Objects[ada.Client.LocalPlayer!.NetId].Object.Transform;

        // A hundred steps of 3 centimetres in 0.02 seconds each make 3 metres at 1.5 metres a
        // second, a walking pace.
        for (var i = 0; i < 100; i++)
        {
            ada.Client.LocalPlayer.Object.Transform.Position += new Vector3(0.03f, 0, 0);
            _city.Run(0.02);
        }

        _city.Run(1);
        Assert.True(Vector3.Distance(ada.Client.LocalPlayer.Object.Transform.Position, shownAda.Position) < 0.05f);

        _city.Say("drop Mind the gulls");
        _city.RunUntil(() => !ada.Client.IsActive);
        Assert.True(ada.Reason.TryConsume(out var reason, out var details));
        Assert.Equal((EDisconnectReason.Kicked, "Mind the gulls"), (reason, details.Value));
        _city.Run(0.5);
        // Tom's own body is the one that is left.
        Assert.Single(tom.Client.Objects.Values, static seen => seen.Object.Name == "Player");
    }

    [Fact]
    public void Whoever_enters_on_a_second_device_stays_and_the_first_one_hears_why_it_ended()
    {
        // Both enter as character 1, so the second entry has to end the first.
        var (first, second) = (_city.Enter(1), _city.Enter(1));
        Assert.True(first.Reason.TryConsume(out var reason, out _));
        Assert.Equal((EDisconnectReason.AlreadyOnline, false, true), (reason, first.Client.IsActive, second.Client.IsActive));
    }

    [Theory]
    [InlineData("friend")]
    [InlineData("colleague")]
    [InlineData("reader of their papers")]
    public void Whoever_knows_somebody_reads_their_new_name(string how)
    {
        _city.ThrowsOnFault = false; // they have no screen for questions
        var (ada, tom) = (_city.Enter(1), _city.Enter(2));
        var (his, number) = (tom.Client.LocalPlayer!.NetId, _city.Resolve<WorldPlayers>().FindCharacter(2)!.OrderedId);
        if (how == "friend")
        {
            _city.Say($"befriend {number}");
            _city.Run(0.5);
            tom.Agree();
        }
        else if (how == "reader of their papers")
        {
            var players = _city.Resolve<WorldPlayers>();
            using (_city.World.Host.Enter())
                _city.Resolve<PapersKeeper>().Show(players.FindCharacter(1)!, players.FindCharacter(2)!);
        }
        else
        {
            _city.Say("join medic");
            _city.Say($"as {number} join medic");
        }

        // She has to know him by some name before he is renamed. So the second wait shows that the
        // change reaches her, not just the first news of him.
        _city.RunUntil(() => ada.Friendships.TryGetNickname(his, out _));
        _city.Say($"as {number} rename Tom Finch");
        _city.RunUntil(() => ada.Friendships.TryGetNickname(his, out var name) && name == "Tom Finch");
    }

    [Fact]
    public void Who_comes_second_is_remembered_and_who_leaves_is_kept()
    {
        const uint mira = 12;
        var hosts = _city.Resolve<Hosts>();
        foreach (var number in new uint[] { 1, 2 })
        {
            var body = _city.Enter(number).Client.LocalPlayer!;
            body.Transform.Position = hosts.Find(mira)!.Transform.Position + Vector3.UnitX;
            _city.Run(0.5);
            body.Object.Get<NetworkNpcInteractionProvider>().RequestDialog(mira, static _ => { });
            _city.Run(0.3);
        }

        Assert.Equal([true, true], Known());
        var (players, heard) = (_city.Resolve<WorldPlayers>(), 0);
        players.Leaving += static _ => throw new InvalidOperationException("A feature fails");
        // The handler that counts is added after the one that throws, so it is called only if the
        // failure of one doesn't stop the others.
        players.Leaving += _ => heard++;
        _city.Say("drop Good night");
        // The failure still surfaces here as an exception, yet the count has to be 1 by then.
        Assert.ThrowsAny<InvalidOperationException>(() => _city.RunUntil(() => heard == 1)); // tests end at what a world only logs
        Assert.Equal(1, heard);

        _city.Restart();
        _city.Enter(1);
        _city.Enter(2);
        Assert.Equal([true, true], Known());

        // The players are looked up at each call, so after the restart this asks the new world and
        // not the old one.
        IEnumerable<bool> Known() => _city.Resolve<WorldPlayers>().All.Select(static player => Hosts.Knows(mira, player));
    }
}
