/*
 * Talks to the city's hosts through a client's NetworkNpcInteractionProvider. A test places the
 * player beside a host or far from one, requests a dialog or an action, and compares the lines
 * that come back with goods, chronicle facts and calls. Positions are set on the client, so the
 * city has to run briefly before the server takes the player to be near.
 */
using System.Numerics;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Meta.NPC;
using Korvane.LocalWorld.Infrastructure.Chronicles;
using Korvane.LocalWorld.Infrastructure.Goods;
using Korvane.LocalWorld.Infrastructure.Storage;
using Korvane.LocalWorld.NPC;
using Quillon.Network;

namespace Korvane.LocalWorld.Tests;

public sealed class HostTests
{
    private const uint Mira = 12, CarParts = 330, Material = 331, Boris = 4;

    [Fact]
    public void Somebody_at_the_parts_yard_talks_and_works_for_those_who_stand_there()
    {
        using var city = new TestCity();
        var ada = city.Enter(7);
        var (who, stores, told, lines) = (Holder.Character(7), city.Resolve<Stores>(), new List<Fact>(), new List<string>());
        // The player gets 3 car parts from the city's own store, as the host can only process what
        // somebody carries.
        using (city.World.Host.Enter())
            city.World.Host.Tasks.Detach(city.Resolve<Deals>().CloseAsync(new(who, Verb.Given), stores.Move(Holder.City, who, CarParts, 3)));
        city.Resolve<Chronicle>().Told += told.Add;
        var talks = ada.Client.LocalPlayer!.Object.Get<NetworkNpcInteractionProvider>();

        Ask();
        Assert.Equal([""], lines); // answered also from afar, so that nobody waits
        Assert.Equal((3u, 0u), Bag());

        ada.Client.LocalPlayer.Transform.Position = city.Resolve<Hosts>().Find(Mira)!.Transform.Position + Vector3.UnitX;
        city.Run(0.5);
        Ask();
        Assert.Equal(["", "host 12"], lines);
        // All 3 parts became 6 of the material, two for each. The unknown answer sent along
        // changed nothing and left no fact in the chronicle.
        Assert.Equal((0u, 6u), Bag());
        Assert.Equal(["person 12", "item 330"], told.Select(static fact => fact.Of));

        city.Say("enter parts_1");
        // The clerk is found only after the player has entered the interior. The same person id is
        // asked for there, but the line is the clerk's own, since it is the clerk who stands near.
        city.RunUntil(() => Clerk() is not null);
        ada.Client.LocalPlayer.Transform.Position = Clerk()!.Transform.Position + Vector3.UnitX;
        city.Run(0.5);
        Ask();
        Assert.Equal("host 12 clerk", lines[^1]);

        NetworkNpc? Clerk() => city.World.Host.Get<NetworkServer>().Objects.Values.Select(static thing => thing.Object.Find<NetworkNpc>())
            .FirstOrDefault(static npc => npc?.NameLocalizeKey == "_clerk12");

        // Sends a dialog request, a real action and an unknown one together, so every round also
        // shows that the unknown one has no effect.
        void Ask()
        {
            talks.RequestDialog(Mira, lines.Add);
            talks.RequestAction(Mira, "process");
            talks.RequestAction(Mira, "no such answer");
            city.Run(0.3);
        }

        (uint, uint) Bag() => (stores.Of(who).GetCount(CarParts), stores.Of(who).GetCount(Material));
    }

    [Fact]
    public void People_speak_differently_to_some_and_answers_belong_to_what_was_said_last()
    {
        using var city = new TestCity();
        var ada = city.Enter(7);
        var (hosts, lines, calls) = (city.Resolve<Hosts>(), new List<string>(), new List<string>());
        ada.Client.LocalPlayer!.Transform.Position = hosts.Find(Mira)!.Transform.Position + Vector3.UnitX;
        city.Run(0.5);
        var talks = ada.Client.LocalPlayer.Object.Get<NetworkNpcInteractionProvider>();
        talks.RemoteDialogReceived += (_, dialog, _) => calls.Add(dialog);

        Ask();
        // The quest step changes which line the same host gives to the same player, from "host 12"
        // to "host 12 later".
        city.Say("quest lighthouse"); // the first day is over, and she is no longer a stranger
        Ask();
        ada.Client.LocalPlayer.Transform.Position = hosts.Find(Boris)!.Transform.Position + Vector3.UnitX;
        city.Run(0.5);
        Ask(Boris); // whom nobody has introduced yet
        Assert.Equal(["host 12", "host 12 later", "host 4"], lines);

        using (city.World.Host.Enter())
        {
            var player = city.Resolve<LocalWorld.Infrastructure.Players.WorldPlayers>().All.First();
            // A call for a talk that does not exist is dropped without reaching the client. The
            // next one arrives although the player stands beside somebody else, as calls do not
            // depend on distance.
            hosts.Call(player, 1, "no such talk");
            hosts.Call(player, 1, "host 1 later"); // from afar
        }

        city.Run(0.3);
        Assert.Equal(["host 1 later"], calls);

        void Ask(uint person = Mira)
        {
            talks.RequestDialog(person, lines.Add);
            city.Run(0.3);
        }
    }
}
