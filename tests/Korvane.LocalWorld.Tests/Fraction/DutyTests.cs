/*
 * Exercises the work of gangs, medics, reporters, suppliers and soldiers against a whole city with
 * real clients. Tests enter players, say chat commands to set the scene, send requests through the
 * network providers and then let the city run until the answer or the event has arrived. Events
 * are hooked up before the request that causes them, or the answer would be missed. Several tests
 * restart or kill the world in the middle to see what has been stored; after that the old bodies
 * and client hosts are of no use and have to be taken from a new entry. Enter, GoTo, StandGuard
 * and OwnerOf hold the steps that many tests share.
 */
using System.Numerics;
using Korvane.Content.Fraction;
using Korvane.Content.Map;
using Korvane.Content.Traffic;
using Korvane.Game.Core.ChatSystem;
using Korvane.Game.Core.MapData;
using Korvane.Game.Core.Phone;
using Korvane.Game.Core.Player.Actions.Death;
using Korvane.Game.Core.Triggers.TriggerPoint;
using Korvane.Game.Core.Vehicle.Ownership;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Infrastructure.Network.NetworkProviders.Fraction;
using Korvane.Game.Meta.Fraction;
using Korvane.Game.Meta.Fraction.Army;
using Korvane.Game.Meta.Fraction.Media;
using Korvane.Game.Meta.Fraction.Medic;
using Korvane.LocalWorld.Chat;
using Korvane.LocalWorld.Infrastructure.City;
using Korvane.LocalWorld.Infrastructure.Goods;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Infrastructure.Storage;
using Korvane.LocalWorld.Vehicles;
using Korvane.Plan;
using Quillon;

namespace Korvane.LocalWorld.Tests.Fraction;

/// <summary>What members do for their factions, and what the world makes of it.</summary>
public sealed class DutyTests : IDisposable
{
    private readonly TestCity _city = new();

    public void Dispose() => _city.Dispose();

    [Fact]
    public void A_territory_goes_to_whoever_wins_the_fight_and_stays_theirs()
    {
        var (ada, client) = Enter(1, "join gang2 2");
        var gang = ada.Get<NetworkGangFractionProvider>();
        CaptureData? shown = null;
        var (attackers, defenders, isOver) = (0u, 0u, false);
        gang.CaptureShowed += data => shown = data;
        gang.CaptureKillsChanged += (attack, defence) => (attackers, defenders) = (attack, defence);
        gang.CaptureEnded += () => isOver = true;

        // Outside any territory the request must show nothing. Half a second is left for an
        // answer, since silence cannot be waited for.
        gang.RequestCapture(); // Ferry Square is nobody's
        _city.Run(0.5);
        Assert.Null(shown);

        // The first entry in Territories.All is region 1 on the map, which Gang1 holds at the
        // start.
        var place = Territories.All[0].Centre;
        GoTo(ada, new(place.X, 60, place.Y));
        gang.RequestCapture();
        _city.RunUntil(() => shown is not null);
        Assert.Equal((EFraction.Gang2, EFraction.Gang1, 10u), (shown!.Value.AttackerId, shown.Value.DefenderId, shown.Value.KillsCap));
        _city.RunUntil(() => gang.InCapture);
        _city.RunUntil(() => isOver, seconds: 160);
        // The test kills nobody itself, so the fight has to produce its own kills.
        Assert.True(attackers + defenders > 0);
        _city.RunUntil(() => !gang.InCapture);

        // A tie leaves the territory with the defender: 4 to 4 means Gang1, 5 to 4 means Gang2.
        var winner = attackers > defenders ? EFraction.Gang2 : EFraction.Gang1;
        Assert.Equal(winner, OwnerOf(client, 1));
        _city.Restart();
        var later = _city.Enter(1).Client.Host;
        // The map arrives some time after entering. OwnerOf would fail on a map that is missing or
        // has no regions yet.
        _city.RunUntil(() => later.Scenes.Find<NetworkMapData>() is { Regions.Count: > 0 });
        Assert.Equal(winner, OwnerOf(later, 1));
    }

    [Fact]
    public void A_territory_keeps_its_new_owner_also_when_the_world_is_killed_at_once()
    {
        var (ada, client) = Enter(1);
        var place = Territories.All[0].Centre;
        GoTo(ada, new(place.X, 60, place.Y));
        _city.RunUntil(() => client.Scenes.Find<NetworkMapData>() is { Regions.Count: > 0 });
        // Saving right before the change puts the change behind the latest full save. It can
        // survive the kill only if it is stored on its own.
        using (_city.World.Host.Enter())
            _ = _city.Resolve<WorldState>().Save();
        _city.Say($"gzone {(int)EFraction.Gang2}");
        _city.Restart(isKilled: true);
        var later = _city.Enter(1).Client.Host;
        _city.RunUntil(() => later.Scenes.Find<NetworkMapData>() is { Regions.Count: > 0 });
        Assert.Equal(EFraction.Gang2, OwnerOf(later, 1));
    }

    [Fact]
    public void A_fight_over_midnight_takes_its_time_and_a_restart_leaves_the_territory_to_its_owner()
    {
        // As a part of the day, 0.995 is 23:52:48, a little over seven minutes of city time before
        // midnight.
        _city.Say("time 0.995");
        var (_, client) = Enter(1);
        _city.RunUntil(() => client.Scenes.Find<NetworkMapData>() is { Regions.Count: > 0 });
        var (clock, map) = (_city.Resolve<CityClock>(), client.Scenes.Find<NetworkMapData>()!);
        var evening = clock.Now.Date;
        _city.Say("capture 3");
        _city.RunUntil(() => map.CaptureRegions.Contains(new(3)));
        // The fight must still be on after 110 seconds, although the date has changed, and be over
        // after 121. A duration reckoned from the time of day alone would go wrong here.
        _city.Run(110);
        Assert.Equal((evening.AddDays(1), true), (clock.Now.Date, map.CaptureRegions.Contains(new(3))));
        _city.Run(11);
        Assert.DoesNotContain(new(3), map.CaptureRegions);

        var owner = OwnerOf(client, 3);
        _city.Say("capture 3");
        _city.RunUntil(() => map.CaptureRegions.Contains(new(3)));
        // This time the world ends in the middle of the fight. Afterwards the territory has its
        // former owner, and no region is shown as fought over.
        _city.Restart();
        var later = _city.Enter(1).Client.Host;
        _city.RunUntil(() => later.Scenes.Find<NetworkMapData>() is { Regions.Count: > 0 });
        Assert.Equal((owner, 0), (OwnerOf(later, 3), later.Scenes.Find<NetworkMapData>()!.CaptureRegions.Count));
    }

    [Fact]
    public void A_medic_is_led_to_the_sick_and_paid_for_what_they_take()
    {
        var (ada, client) = Enter(1, "join medic", "shift", "patient ill 2");
        var medic = ada.Get<NetworkMedicFractionProvider>();
        MedicCallData[]? calls = null;
        medic.RequestCalls(answer => calls = answer);
        _city.RunUntil(() => calls is { Length: 1 });
        Assert.False(calls![0].IsEmergency || calls[0].IsAssigned);

        var isAccepted = false;
        medic.AcceptCall(calls[0].SenderId, () => isAccepted = true);
        _city.RunUntil(() => isAccepted);
        medic.RequestCalls(answer => calls = answer); // who stands there already has arrived
        _city.RunUntil(() => calls!.Length == 0);

        var before = _city.Resolve<Purses>().Get(Holder.Character(1));
        // The medic's own provider is passed over, which leaves the patient whom the chat command
        // made.
        var patient = client.Scenes.FindAll<NetworkMedicFractionProvider>().First(other => other != medic);
        GoTo(ada, patient.Transform.Position);
        medic.SuggestPill(patient.Object.Get<Game.Core.Player.IPlayer>());
        _city.RunUntil(() => _city.Resolve<Purses>().Get(Holder.Character(1)) == before + 150);
        medic.SuggestPill(patient.Object.Get<Game.Core.Player.IPlayer>()); // one is enough
        // Time for a second payment to arrive, if there were one. The amount must still be 150
        // above the start.
        _city.Run(4);
        Assert.Equal(before + 150, _city.Resolve<Purses>().Get(Holder.Character(1)));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true, Label = "or is helped by somebody else, since the medic comes no nearer")]
    public void A_medic_on_the_way_is_told_when_the_caller_leaves_the_game(bool isLate)
    {
        var medic = _city.Enter(1);
        _city.Say("join medic");
        _city.Say("shift");
        var caller = _city.Enter(2, isOwner: false);
        _city.Say("as 2 knock");
        _city.Run(0.5);
        caller.Client.LocalPlayer!.Object.Get<NetworkDeathProvider>().CallAmbulance();
        _city.Run(0.5);
        var (isAccepted, heard) = (false, medic.HearNotices());
        medic.Client.LocalPlayer!.Object.Get<NetworkMedicFractionProvider>()
            .AcceptCall(caller.Client.LocalPlayer.Object.Get<Game.Core.Player.IPlayer>().OrderedPlayerId, () => isAccepted = true);
        _city.RunUntil(() => isAccepted);
        if (isLate)
        {
            // The medic is put 60 and then 30 metres away and waits half a minute at either place.
            // Having come nearer in between keeps the call alive, so there is no notice yet;
            // standing on at 30 metres has to end it within 15 seconds more.
            var place = caller.Client.LocalPlayer.Object.Transform.Position;
            foreach (var metres in (int[])[60, 30])
            {
                GoTo(medic.Client.LocalPlayer.Object, place + Vector3.UnitX * metres);
                _city.Run(30);
            }
        }

        // Holds for both rows, so the notice awaited below can only come from what happens
        // afterwards.
        Assert.DoesNotContain("_medicCallOver", heard);
        if (!isLate)
            caller.Client.Disconnect();
        _city.RunUntil(() => heard.Contains("_medicCallOver"), seconds: 15);
    }

    [Fact]
    public void A_player_who_calls_an_ambulance_is_visited_by_another_one()
    {
        var (ada, _) = Enter(1, "join medic", "shift");
        var ben = _city.Enter(2, isOwner: false).Client.LocalPlayer!.Object;
        var (medic, calls) = (ada.Get<NetworkMedicFractionProvider>(), Array.Empty<MedicCallData>());
        var number = ben.Get<Game.Core.Player.IPlayer>().OrderedPlayerId;
        ben.Get<NetworkPhoneProvider>().RequestPhoneCall(1010);
        // Each pass asks again, but may still read the answer to an earlier request, as answers
        // take time to come back. That is why the question is repeated inside the wait and not
        // asked once before it.
        _city.RunUntil(() =>
        {
            medic.RequestCalls(answer => calls = answer);
            return calls.Any(call => call.SenderId == number);
        });

        var isAccepted = false;
        medic.AcceptCall(number, () => isAccepted = true);
        _city.RunUntil(() => isAccepted);
        _city.RunUntil(() => // the medic has only to come, and stands beside the caller
        {
            medic.RequestCalls(answer => calls = answer);
            return !calls.Any(call => call.SenderId == number);
        });
    }

    [Fact]
    public void Whoever_falls_after_calling_an_ambulance_keeps_the_medic_who_is_coming()
    {
        var (ada, _) = Enter(1, "join medic", "shift");
        var caller = _city.Enter(2, isOwner: false);
        var (ben, heard) = (caller.Client.LocalPlayer!.Object, caller.HearNotices());
        var (medic, calls, number) = (ada.Get<NetworkMedicFractionProvider>(), Array.Empty<MedicCallData>(), ben.Get<Game.Core.Player.IPlayer>().OrderedPlayerId);
        // Forty metres away, or the medic would count as arrived at once and the call would vanish
        // before the fall.
        GoTo(ada, ben.Transform.Position + Vector3.UnitX * 40);
        ben.Get<NetworkPhoneProvider>().RequestPhoneCall(1010);
        _city.RunUntil(() => Own() is [_]);
        medic.AcceptCall(number, static () => { });
        _city.RunUntil(() => Own() is [{ IsAssigned: true, IsEmergency: false }]);
        _city.Say($"as {number} knock");
        _city.Run(0.3);
        ben.Get<Game.Core.Player.Actions.Death.NetworkDeathProvider>().CallAmbulance();
        // The second call must turn the first into an emergency and not stand beside it: the
        // pattern allows exactly one entry, and the next line checks that its medic is still
        // assigned.
        _city.RunUntil(() => Own() is [{ IsEmergency: true }]);
        Assert.True(Own() is [{ IsAssigned: true }]);

        _city.Say($"as {number} revive");
        _city.RunUntil(() => Own() is []);
        Assert.DoesNotContain("_medicNotComing", heard); // they need none any more

        // Returns the calls of this one player as last heard, while a fresh request is under way.
        // The result can lag behind by a moment, so a change has to be awaited with RunUntil.
        MedicCallData[] Own()
        {
            medic.RequestCalls(answer => calls = [.. answer!.Where(call => call.SenderId == number)]);
            return calls;
        }
    }

    [Fact]
    public void Whoever_walks_off_before_the_medic_has_come_ends_the_call_for_both()
    {
        var (medic, caller) = (_city.Enter(1), _city.Enter(2, isOwner: false));
        _city.Say("join medic");
        _city.Say("shift");
        var (here, ben) = (medic.Client.LocalPlayer!.Object, caller.Client.LocalPlayer!.Object);
        GoTo(here, ben.Transform.Position + Vector3.UnitX * 40);
        // The first list is the medic's, the second the caller's. Both start before the first
        // call, so a notice sent too early is caught as well.
        var heard = (List<string>[])[medic.HearNotices(), caller.HearNotices()];
        Call();
        Call(); // anew, which ends nothing
        Assert.Empty(heard.SelectMany(static notices => notices).Intersect(["_medicCallOver", "_medicNotComing"]));

        // The caller moves eleven metres from where the call was made. Each side must then read of
        // it exactly once, which rules out a leftover from the call that was replaced.
        ben.Transform.Position += Vector3.UnitZ * 11;
        _city.Run(4);
        Assert.Equal((1, 1), (heard[0].Count(static notice => notice == "_medicCallOver"), heard[1].Count(static notice => notice == "_medicNotComing")));

        void Call()
        {
            ben.Get<NetworkPhoneProvider>().RequestPhoneCall(1010);
            // Remove is true once and takes the notice out of the list, so the second Call waits
            // for its own notice and not for the one from before.
            _city.RunUntil(() => heard[1].Remove("_medicHeard"));
            here.Get<NetworkMedicFractionProvider>().AcceptCall(ben.Get<Game.Core.Player.IPlayer>().OrderedPlayerId, static () => { });
            _city.Run(2);
        }
    }

    [Fact]
    public void Colleagues_hear_at_once_that_a_medic_has_left_the_city_on_the_way()
    {
        Citizen[] both = [_city.Enter(1), _city.Enter(2)];
        foreach (var number in (int[])[1, 2])
        {
            _city.Say($"as {number} join medic");
            _city.Say($"as {number} shift");
        }

        _city.Say("as 1 patient ill 40");
        var (calls, medics) = (Array.Empty<MedicCallData>(), both.Select(static medic => medic.Client.LocalPlayer!.Object.Get<NetworkMedicFractionProvider>()).ToArray());
        // The first medic asks again only when CallsChanged is raised. If the world did not
        // announce a change, the old list would stay and the waits below would run out.
        medics[0].CallsChanged += () => medics[0].RequestCalls(answer => calls = answer!);
        _city.RunUntil(() => calls is [{ IsAssigned: false }]);
        medics[1].AcceptCall(calls[0].SenderId, static () => { });
        _city.RunUntil(() => calls is [{ IsAssigned: true }]);
        // The second medic leaves without a word. The call has to become free for the colleague,
        // still as the same single entry.
        both[1].Client.Disconnect();
        _city.RunUntil(() => calls is [{ IsAssigned: false }]);
    }

    [Fact]
    public void Nobody_refuses_an_advert_that_a_colleague_edits_and_everybody_reads_why()
    {
        var (first, second) = (_city.Enter(1), _city.Enter(2));
        var office = Places.Named("media_1").Position;
        foreach (var (editor, number) in new[] { (first, 1), (second, 2) })
        {
            _city.Say($"as {number} join media 3");
            _city.Say(FormattableString.Invariant($"as {number} tp {office.X} {office.Y}"));
            _city.Run(0.3);
            editor.Client.LocalPlayer!.Object.Transform.Position = new(office.X, 20, office.Y);
        }

        _city.Say("advert");
        _city.Run(0.5);
        var (heard, isTaken, media) = (second.HearNotices(), false, second.Client.LocalPlayer!.Object.Get<NetworkMediaFractionProvider>());
        CardAdMessageData[] cards = [];
        // The advert made by the chat command has number 1. The colleague may try to refuse it
        // only after the first editor has it, hence the wait for isTaken.
        first.Client.LocalPlayer!.Object.Get<NetworkMediaFractionProvider>().RequestTakeAdEdit(1, (can, _) => isTaken = can);
        _city.RunUntil(() => isTaken);
        media.DenyAdMessage(1);
        _city.RunUntil(() => heard.Contains("_mediaTaken"));
        // Being told is not enough: the card must still be there after the refused denial.
        media.RequestCards(answer => cards = answer!);
        _city.RunUntil(() => cards.Length == 1);
    }

    [Fact]
    public void Adverts_reach_everybody_only_through_an_editor()
    {
        var (ada, _) = Enter(1, "join media 2", "advert");
        var media = ada.Get<NetworkMediaFractionProvider>();
        CardAdMessageData[]? cards = null;
        media.RequestCards(answer => cards = answer);
        _city.RunUntil(() => cards is not null);
        // The answer away from the office is an empty list and not null, which is what the wait
        // before relies on.
        Assert.Empty(cards!); // not from the street

        var office = Places.Named("media_1").Position;
        GoTo(ada, new(office.X, 20, office.Y));
        media.RequestCards(answer => cards = answer);
        _city.RunUntil(() => cards!.Length > 0);
        var (marked, results) = ("", new List<bool>());
        media.BanWordsFound += text => marked = text;
        // Answers are collected in order, with a pause after each request. Publishing without
        // having taken a card gives false, taking one true, publishing while muted false, a banned
        // phrase false, and the plain text at last true. The card stays taken through both
        // refusals.
        media.RequestPublicAdMessage("Nobody has taken one", results.Add);
        _city.Run(0.3);
        media.RequestTakeAdEdit(cards![0].MessageId, (isTaken, _) => results.Add(isTaken));
        _city.Run(0.3);
        _city.Say("mute 1 5 noise");
        media.RequestPublicAdMessage("Warm rolls", results.Add);
        _city.Run(0.3);
        _city.Say("unmute 1");
        media.RequestPublicAdMessage("Warm rolls, knock twice", results.Add);
        _city.Run(0.3);
        media.RequestPublicAdMessage("Warm rolls", results.Add);
        _city.Run(0.3);
        Assert.Equal([false, true, false, false, true], results);
        // The banned words come back between two bars, so that an editor can see which part to
        // change.
        Assert.Equal("Warm rolls, ¦knock twice¦", marked);
    }

    [Fact]
    public void An_advert_about_which_the_staff_take_no_more_reports_can_be_checked_again()
    {
        var (ada, _) = Enter(1, "join media 2", "advert", "advert", "advert", "advert");
        var (office, media, cards) = (Places.Named("media_1").Position, ada.Get<NetworkMediaFractionProvider>(), Array.Empty<CardAdMessageData>());
        GoTo(ada, new(office.X, 20, office.Y));
        // Takes and reports adverts 1 to 4 in turn; the report names no number and concerns the
        // one that was just taken. Of the four, the last must be back in the list as Waiting,
        // because its report was not accepted.
        for (var advert = 1; advert <= 4; advert++)
        {
            media.RequestTakeAdEdit(advert, static (_, _) => { });
            media.SendReport("Rude");
            _city.Run(0.3);
        }

        media.RequestCards(answer => cards = answer!);
        _city.RunUntil(() => cards.Length > 0);
        Assert.Equal((4, EAdStatus.Waiting), (cards[0].MessageId, cards[0].Status));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true, Label = "by a kill")]
    public void An_advert_that_is_paid_for_waits_also_when_the_world_has_ended_meanwhile(bool isKilled)
    {
        Enter(1, "money 500");
        // The advert goes straight to the chat service in the name of the only player in the city.
        // One second later the world ends, with or without an orderly stop.
        using (_city.World.Host.Enter())
            _city.Resolve<ChatKeeper>().CmdMessageSendRequested(null!, EChatType.Advertisements, "Soup at eight", _city.Resolve<WorldPlayers>().All[0].Connection);
        _city.Run(1);
        _city.Restart(isKilled);
        var (ada, _) = Enter(1, "join media 2");
        var (office, cards) = (Places.Named("media_1").Position, Array.Empty<CardAdMessageData>());
        GoTo(ada, new(office.X, 20, office.Y));
        ada.Get<NetworkMediaFractionProvider>().RequestCards(answer => cards = answer!);
        _city.RunUntil(() => cards.Any(static card => card.OriginalText == "Soup at eight"));
    }

    [Fact]
    public void An_advert_that_a_reporter_has_opened_and_forgotten_appears_all_the_same()
    {
        Enter(1, "money 500");
        using (_city.World.Host.Enter())
            _city.Resolve<ChatKeeper>().CmdMessageSendRequested(null!, EChatType.Advertisements, "Soup at eight", _city.Resolve<WorldPlayers>().All[0].Connection);
        var (ada, _) = Enter(2, "as 2 join media 2");
        var (office, media, cards, isTaken, isGone) = (Places.Named("media_1").Position, ada.Get<NetworkMediaFractionProvider>(), Array.Empty<CardAdMessageData>(), false, false);
        // GoTo speaks for the first player, so its steps are spelled out here with the number of
        // the second.
        _city.Say(FormattableString.Invariant($"as 2 tp {office.X} {office.Y}"));
        _city.Run(0.3);
        ada.Transform.Position = new(office.X, 20, office.Y);
        _city.Run(0.5);
        media.RequestCards(answer => cards = answer!);
        _city.RunUntil(() => cards.Length > 0);
        var advert = cards.First(static card => card.OriginalText == "Soup at eight").MessageId;
        // The value stays true once set; the removal of some other card does not touch it.
        media.MessageRemoved += id => isGone |= id == advert;
        media.RequestTakeAdEdit(advert, (can, _) => isTaken = can);
        // After 300 seconds the reporter still has the card and it has not gone. It must go by
        // itself within the next 400, though nobody edits it.
        _city.Run(300);
        Assert.Equal((true, false), (isTaken, isGone));
        _city.RunUntil(() => isGone, seconds: 400);
    }

    [Fact]
    public void Supplies_are_ordered_fetched_in_a_car_of_the_faction_and_unloaded()
    {
        var (ada, client) = Enter(1, "join medic 5");
        var (supply, store) = (ada.Get<NetworkSupplyProvider>(), Holder.Faction((uint)EFraction.Medic));
        Vector3[]? warehouse = null, home = null;
        var isDone = false;
        supply.SupplyCollectStarted += places => warehouse = places;
        // An empty array means that there is nothing to unload and counts as null, so a wait for
        // home ends only with a real place.
        supply.SupplyUnloadStarted += places => home = places.Length > 0 ? places : null;
        supply.SupplyUnloadFinished += () => isDone = true;
        var before = Material();

        supply.SupplyOrder();
        // The order has to take between 290 and 310 seconds: nothing before, the warehouse soon
        // after.
        _city.Run(290);
        Assert.Null(warehouse);
        _city.RunUntil(() => warehouse is not null, seconds: 20);
        GoTo(ada, warehouse![0]);
        Use("supply_load_");
        _city.Run(8);
        Assert.Null(home); // without a car nothing moves

        // The first load is lost with its car, on purpose. Both places are cleared before the car
        // is removed, so that the next values can only be new ones.
        var lost = Fetch(warehouse[0]);
        warehouse = home = null;
        _city.Resolve<WorldVehicles>().Remove(lost);
        _city.RunUntil(() => warehouse is not null); // its crates are there again
        var car = Fetch(warehouse![0]);
        // The car is moved on the server and the player follows on foot, since the test is about
        // loading and unloading and not about the drive.
        car.Networked.Object.Transform.Position = home![0] + Vector3.UnitX * 4;
        GoTo(ada, home[0]);
        Use("supply_unload_");
        _city.RunUntil(() => isDone, seconds: 60);
        Assert.Equal(before + 200, Material());

        _city.Restart(isKilled: true);
        warehouse = null;
        (ada, _) = Enter(1);
        ada.Get<NetworkSupplyProvider>().SupplyCollectStarted += places => warehouse = places;
        // The command is given again after the handler is in place, so that what the world tells
        // about supplies is heard. An empty list says that no crates are waiting.
        _city.Say("join medic 5");
        _city.RunUntil(() => warehouse is not null);
        Assert.Empty(warehouse!); // or the same crates could be fetched once more

        // Needs home to be null, as it returns when home is set. The car gets its owner in
        // prepare, before it enters the world, because a car that is not the faction's would not
        // be loaded.
        WorldVehicle Fetch(Vector3 place)
        {
            var car = _city.Resolve<WorldVehicles>().Spawn(106, place + Vector3.UnitX * 4, Quaternion.Identity,
                prepare: static built => built.GiveTo(OwnerData.CreateFractionData((uint)EFraction.Medic, 0)));
            Use("supply_load_");
            _city.RunUntil(() => home is not null, seconds: 60);
            return car;
        }

        // Adds up the cells, since the material can be spread over several stacks.
        long Material() => _city.Resolve<Stores>().Of(store).Data.Cells!.Where(static cell => cell.MatchesId(WorkshopTable.Material)).Sum(static cell => cell.Count);

        void Use(string id)
        {
            _city.RunUntil(() => client.Scenes.FindAll<NetworkTriggerPoint>().Exists(point => point.Id.StartsWith(id, StringComparison.Ordinal)));
            client.Scenes.FindAll<NetworkTriggerPoint>().First(point => point.Id.StartsWith(id, StringComparison.Ordinal)).CmdTriggered();
        }
    }

    [Fact]
    public void The_city_brings_a_workshop_what_it_has_used_and_leaves_the_rest_of_the_store_to_its_members()
    {
        var (stores, store) = (_city.Resolve<Stores>(), Holder.Faction((uint)EFraction.Medic));
        _city.RunUntil(() => Material() == 60);
        stores.Change(store, static bag => bag.TryRemoveItem(Array.FindIndex(bag.Data.Cells!, static cell => cell.MatchesId(WorkshopTable.Material)), 14, out _));
        // The hours add up from one step to the next. 60 less 14 is 46; one hour brings 10 and
        // makes 56, the second fills up to 60 and not to 66, and 48 more change nothing.
        Assert.Equal([56u, 60u, 60u], new[] { 1, 1, 48 }.Select(After));

        uint After(int hours)
        {
            for (; hours > 0; hours--)
            {
                // Moves the world's time on by a whole hour in one step, then lets the city run
                // briefly so that the change takes effect.
                using (_city.World.Host.Enter())
                    _city.Resolve<WorldTime>().Update(3600);
                _city.Run(0.1);
            }

            return Material();
        }

        uint Material() => stores.Of(store).GetCount(WorkshopTable.Material);
    }

    /// <summary>An hour in which nobody takes a step. Half of it on guard, and ten minutes more, count for a soldier.</summary>
    [Theory]
    [InlineData("medic", 0)]
    [InlineData("gang1", 0)]
    [InlineData("army", 2_500 + 6_000 * 40 / 60)]
    public void Only_soldiers_are_paid_for_standing_still(string faction, int wage)
    {
        var (ada, _) = Enter(1, $"join {faction}", "shift");
        if (faction == "army")
            StandGuard(ada);
        _city.Run(3_601);
        const int Allowance = 500; // which newcomers get for nothing
        // The upper bound allows one minute's wage more, 6,000 / 60 = 100, because the moment at
        // which a minute is counted may fall on either side.
        Assert.InRange((int)_city.Resolve<Purses>().Get(Holder.Character(1), Game.Core.Money.EBalanceType.Bank) - Allowance, wage, wage + 6_000 / 60);
    }

    [Fact]
    public void A_watch_that_a_lost_connection_cuts_short_is_paid_to_whoever_comes_back()
    {
        var (ada, _) = Enter(1, "join army", "shift");
        StandGuard(ada);
        var before = Bank();
        _city.Run(900);
        _city.Restart();
        // Read before the player is back: the world must not pay somebody who is away. 900 of
        // 1,800 seconds are half of $2,500, which gives the 1,250 that follow the entry.
        Assert.Equal(before, Bank());
        Enter(1);
        _city.RunUntil(() => Bank() == before + 1_250);

        ulong Bank() => _city.Resolve<Purses>().Get(Holder.Character(1), Game.Core.Money.EBalanceType.Bank);
    }

    [Fact]
    public void Whoever_leaves_the_post_every_half_a_minute_earns_as_much_as_who_stays()
    {
        var (ada, _) = Enter(1, "join army", "shift");
        var before = Bank();
        for (var i = 0; i < 4; i++)
        {
            StandGuard(ada);
            _city.Run(31);
            ada.Get<NetworkArmyFractionProvider>().LeaveGuardDuty();
            _city.Run(1);
        }

        // Four times 31 seconds are 124, and 2,500 × 124 / 1,800 is 172.2. Rounding each short
        // watch down to whole minutes would pay nothing for the odd seconds and fall below the
        // range.
        Assert.InRange(Bank() - before, 172u, 174u); // $2,500 for half an hour

        ulong Bank() => _city.Resolve<Purses>().Get(Holder.Character(1), Game.Core.Money.EBalanceType.Bank);
    }

    [Fact]
    public void Supplies_that_were_ordered_come_also_when_the_world_has_ended_meanwhile()
    {
        var (ada, _) = Enter(1, "join medic 5");
        ada.Get<NetworkSupplyProvider>().SupplyOrder();
        // 200 seconds before the restart and at most 110 after it make 310. An order that began
        // anew would need about 300 again and come too late.
        _city.Run(200);
        _city.Restart();
        (ada, _) = Enter(1);
        Vector3[]? warehouse = null;
        ada.Get<NetworkSupplyProvider>().SupplyCollectStarted += places => warehouse = places;
        _city.RunUntil(() => warehouse is { Length: > 0 }, seconds: 110);
    }

    [Fact]
    public void A_watch_begins_by_the_clock_of_the_city()
    {
        var (ada, _) = Enter(1, "join army 2", "shift");
        var watch = StandGuard(ada);
        var begin = DateTimeOffset.FromUnixTimeSeconds(watch.StartTime).ToOffset(TimeSpan.FromSeconds(watch.UtcOffsetSeconds));
        // The remainder takes the shortest way round the clock: 23:55 against 00:05 differs by
        // 1,430 minutes, which becomes −10. A plain difference would fail around midnight.
        Assert.Equal(0, Math.IEEERemainder((begin.TimeOfDay - _city.Resolve<CityClock>().Now.TimeOfDay).TotalMinutes, 24 * 60), tolerance: 20); // each takes a second
    }

    [Fact]
    public void Whoever_robs_the_garrison_is_wanted_and_loses_the_crate_to_a_soldier()
    {
        var (ada, _) = Enter(1, "join gang2 2");
        var (crate, foot, _) = CampPoints.Find(SharedCity.GetPlanAsync().Result, "steal").First();
        var (gang, taken) = (ada.Get<NetworkGangFractionProvider>(), 0);
        GoTo(ada, foot);
        // Saved before the theft, so that the kill further down shows whether the theft was stored
        // by itself.
        using (_city.World.Host.Enter())
            _ = _city.Resolve<WorldState>().Save();
        gang.RequestArmySteal(crate.Id, () => taken++);
        _city.RunUntil(() => taken == 1);
        Assert.Equal(1, Crates());

        _city.Say("give 332 1"); // from another crate
        _city.RunUntil(() => ada.Get<NetworkWantedProvider>().WantedLevel == 4);
        // A soldier has to come and take both crates, the stolen one and the one given by command,
        // within a minute.
        _city.RunUntil(() => Crates() == 0, seconds: 60);

        _city.Say("revive");
        _city.Restart(isKilled: true);
        var again = _city.Enter(1);
        var (body, heard) = (again.Client.LocalPlayer!.Object, again.HearNotices());
        GoTo(body, foot);
        // No callback is needed, as the crate is not expected. The answer is the notice that it is
        // too early, which proves that the emptied place outlived the kill.
        body.Get<NetworkGangFractionProvider>().RequestArmySteal(crate.Id, null);
        _city.RunUntil(() => heard.Contains("_notYet")); // nobody has filled it since

        long Crates() => _city.Resolve<Stores>().Of(Holder.Character(1)).Data.Cells!.Where(static cell => cell.MatchesId(332)).Sum(static cell => cell.Count);
    }

    /// <summary>
    /// Runs the whole exchange: the request makes the server ask for a post, the first handler
    /// names it, and the confirmation brings the data that is returned. Both handlers must be in
    /// place before RequestGuardDuty. The soldier has to be in the army and on duty already.
    /// </summary>
    private GuardPostData StandGuard(GameObject soldier)
    {
        var (post, foot, _) = CampPoints.Find(SharedCity.GetPlanAsync().Result, "guard").First();
        var (army, watch) = (soldier.Get<NetworkArmyFractionProvider>(), default(GuardPostData));
        army.GuardPointRequested += () => army.SetGuardPoint(post.Id);
        army.GuardConfirmed += data => watch = data;
        // 2.9 metres along both axes are about 4.1 metres from the middle.
        GoTo(soldier, new(post.Position.X + 2.9f, foot.Y, post.Position.Y + 2.9f)); // the corner of its ring
        army.RequestGuardDuty();
        _city.RunUntil(() => watch is not null);
        return watch!;
    }

    /// <summary>
    /// Enters the character, says the words in the given order and lets them take effect for a
    /// second. Order matters to callers: "shift" needs the faction that "join" gives. Body and host
    /// are valid until the next restart.
    /// </summary>
    private (GameObject Body, Host Client) Enter(uint character, params string[] words)
    {
        var client = _city.Enter(character).Client;
        foreach (var word in words)
            _city.Say(word);
        _city.Run(1);
        return (client.LocalPlayer!.Object, client.Host);
    }

    /// <summary>Where the world has sent them, or it would not believe it.</summary>
    private void GoTo(GameObject body, Vector3 place)
    {
        // The command moves the player on the server first; after a short run the client's body is
        // set to the same place, now with its height. Invariant formatting keeps the decimal
        // point, whatever the culture of the machine.
        _city.Say(FormattableString.Invariant($"tp {place.X} {place.Z}"));
        _city.Run(0.3);
        body.Transform.Position = place;
        _city.Run(0.5);
    }

    /// <summary>
    /// Reads what this client's map shows. The map must have arrived and contain the territory, or
    /// First throws.
    /// </summary>
    private static EFraction OwnerOf(Host client, uint territory) =>
        client.Scenes.Find<NetworkMapData>()!.Regions.First(region => region.Id == territory).Code;
}
