/*
 * Writes the first day's story as steps handed to QuestKeeper when the scope starts. A step ends
 * either by counting facts, such as a pie eaten, or by IsDone, which looks at how things stand
 * now; Goal gives the place to lead to, or null for none, and Began, Meanwhile and Ended act
 * around it. Hosts gets the talks that belong to the steps, each open only while its player is at
 * the right one. The methods below find places, keep the pie step possible and play what follows a
 * step.
 */
using System.Numerics;
using Korvane.Content.NPC;
using Korvane.Content.Phone;
using Korvane.Content.Quests;
using Korvane.Game.Core.Jobs;
using Korvane.Game.Core.Money;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Core.Teleport;
using Korvane.Game.Infrastructure.Enums;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Meta.Quest;
using Korvane.LocalWorld.Documents;
using Korvane.LocalWorld.Health;
using Korvane.LocalWorld.Infrastructure.Chronicles;
using Korvane.LocalWorld.Infrastructure.City;
using Korvane.LocalWorld.Infrastructure.Goods;
using Korvane.LocalWorld.Infrastructure.Notices;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Infrastructure.Storage;
using Korvane.LocalWorld.Jobs;
using Korvane.LocalWorld.NPC;
using Korvane.LocalWorld.Phone;
using Korvane.Plan;
using Quillon.Scopes;
using Quillon.Tasks;

namespace Korvane.LocalWorld.Quests;

/// <summary>The script of the first day: when each step is done, where it leads, and who says something at its end.</summary>
public sealed class FirstDay(QuestKeeper quests, UnclesCar car, Supper supper, Hosts hosts, Post post, Stores stores, Deals deals, Purses purses, Bodies bodies,
    Licences licences, JobKeeper jobs, CitySurvey city, CityClock clock, WorldTime time, FrameTasks tasks) : IScopeStart
{
    public const uint Letter = 320;

    /// <summary>
    /// Three kinds of number share this line: Vera, Toby and Mabel are numbers of hosts, Pie is an
    /// item and VerasNumber is for the phone. Vera and Pie also stand written out in the steps, as
    /// "person 1" and "item 2", and have to change together with those.
    /// </summary>
    private const uint Vera = 1, Toby = 2, Mabel = 5, Pie = 2, VerasNumber = 555101;
    private const int PieSatiety = 18;
    private const ulong PiePrice = 25;
    private const double SecondsBetweenPies = 180; // for those who have neither pie nor money
    private const float Sunset = 17.5f / 24, Dusk = 18.5f / 24; // parts of a day, as the errand's words say
    private const float WayToSunset = 3f / 24; // three minutes behind a wheel
    private const float AtLighthouse = 90; // metres
    private const float LookAround = 3; // seconds

    // Each player is led twice a second, so what the whole city has to be searched for is searched once.
    private readonly Dictionary<string, Vector3> _doors = [], _arrivals = [];
    /// <summary>
    /// Null until the first search; from then on the list is taken as fixed.
    /// </summary>
    private Vector3[]? _cashMachines;

    public void OnScopeStart()
    {
        // These open only after the whole first day is finished, and only with people whom the
        // player knows.
        foreach (var (person, talk) in HostTable.LaterTalks)
            hosts.Begin(talk, player => Hosts.Knows(person, player) && player.Get<INetworkQuestProvider>().GetQuestState(Stories.FirstDay) == EQuestState.Finished);
        hosts.Begin(QuestTalks.At("vera"), player => quests.IsAt(player, "vera"));
        hosts.Begin(QuestTalks.At("box"), player => quests.IsAt(player, "outfit"));
        hosts.Begin(QuestTalks.At("exam"), player => quests.IsAt(player, "theory"));
        // Pairs of a talk and the step after the one it closes. The talk at the end of "outfit"
        // can be missed, so it stays open during "pie" for those who missed it.
        foreach (var (told, next) in (ReadOnlySpan<(string, string)>)[("outfit", "pie"), ("theory", "fuel"), ("shift", "wages")])
            hosts.Begin(QuestTalks.At(told), player => quests.IsAt(player, next) && Hosts.HasMissed(QuestTalks.At(told), player));
        quests.Add(new("vera")
        {
            Counts = static fact => fact is { Verb: Verb.Answered, Of: "person 1" } ? 1 : 0, CountsEarlier = false,
            Goal = _ => hosts.PlaceBefore(Vera),
        });
        // One worn thing from the lost property is enough, but it has to be put on during this
        // step.
        quests.Add(new("outfit")
        {
            Counts = static fact => fact.Verb == Verb.Wore && QuestContent.LostProperty.Any(thing => fact.Of == $"item {thing.ItemId}") ? 1 : 0, CountsEarlier = false,
            Goal = player => DoorOf(player, "cafe_1"),
            Meanwhile = supper.KeepCompany,
            Ended = player => tasks.Detach(AdmireAsync(player)),
        });
        // Leads to the shop only until a pie is in the bag. Began and Meanwhile see to it that the
        // pie can be eaten and had at all.
        quests.Add(new("pie")
        {
            Counts = static fact => fact is { Verb: Verb.Ate, Of: "item 2" } ? 1 : 0, CountsEarlier = false,
            Goal = player => stores.Of(player.Holder).GetCount(Pie) > 0 ? null : DoorOf(player, "shop_1"),
            Began = MakeHungry, Meanwhile = KeepHungry, Ended = player => tasks.Detach(TakeSecondPieAsync(player)),
        });
        // Looks for the letter among the player's things and not for a fact, so it doesn't matter
        // how it came there.
        quests.Add(new("kettle")
        {
            IsDone = player => stores.Of(player.Holder).GetCount(Letter) > 0,
            Goal = car.Find, LeadsAfterSeconds = 30, Meanwhile = car.Keep,
            Began = player => post.Write(player, VerasNumber, "_questKettleWhere"),
            Ended = player =>
            {
                car.Shut(player);
                player.Get<INetworkNpcProvider>().SendRemoteDialog(QuestTalks.Uncle, QuestTalks.At("kettle"), "_uncle");
            },
        });
        // Whoever already holds the licence is done at once.
        quests.Add(new("theory")
        {
            IsDone = player => licences.Has(player, ELicense.DriverB),
            Goal = _ => hosts.PlaceBefore(Mabel),
            Ended = player => hosts.Call(player, Mabel, QuestTalks.At("theory")),
        });
        // Adds up the count of each refuelling, not the number of times. A car left somewhere
        // comes first as the goal, and the station only when there is none to fetch.
        quests.Add(new("fuel")
        {
            Counts = static fact => fact.Verb == Verb.Refuelled ? fact.Count : 0,
            Goal = player => car.FindLeft(player) ?? ArrivalAt("gas_station_1"),
            Meanwhile = player =>
            {
                car.KeepRunning(player);
                car.TreatPoor(player);
            },
            Ended = static player => player.Notify(ENotificationType.Success, "_questFuel"),
        });
        // No goal is shown during any job, though only what is carried at "port_1" counts.
        quests.Add(new("shift")
        {
            Counts = static fact => fact is { Verb: Verb.Carried, At: "port_1" } ? fact.Count : 0,
            Goal = player => Works(player) ? null : hosts.PlaceBefore(Toby),
            Ended = player =>
            {
                // The shift may be over already, or another job begun, and neither must be ended
                // here.
                if (jobs.IsWorking(player, EJobType.Port))
                    jobs.End(player); // with its pay, which the next step needs
                hosts.Call(player, Toby, QuestTalks.At("shift"));
            },
        });
        // Counts the money paid in, so several small payments do as well as one large.
        quests.Add(new("wages")
        {
            Counts = static fact => fact.Verb == Verb.PaidIn ? fact.Money : 0,
            Goal = player => FindCashMachine(player.Place),
            Ended = player => post.Write(player, PhoneBook.Bank.Number, "_questWages"),
        });
        // Done between 17:30 and 18:30 within 90 metres of the lighthouse, but open from 14:30,
        // which leaves time for the way there.
        quests.Add(new(Stories.Lighthouse)
        {
            IsDone = player => clock.DayPart is > Sunset and < Dusk && Vector2.Distance(player.Place, Places.Named("mark_1").Position) < AtLighthouse,
            Goal = _ => ArrivalAt("mark_1"),
            IsOpen = () => clock.DayPart is > Sunset - WayToSunset and < Dusk,
            Ended = player => post.Write(player, VerasNumber, "_questSunset"),
        });
    }

    private static bool Works(WorldPlayer player) => player.Get<INetworkJobsSystem>().CurrentJobType != EJobType.None;

    private static bool IsOutside(WorldPlayer player) => string.IsNullOrEmpty(player.Get<NetworkCommonProvider>().CurrentInterior.SceneName);

    /// <summary>Null for whoever is inside.</summary>
    private Vector3? DoorOf(WorldPlayer player, string place)
    {
        // The step is the same for all players, so one search serves everybody. It is compared
        // with the position that an interior keeps of its door, so only those inside this very
        // place get null.
        if (!_doors.TryGetValue(place, out var step))
            _doors.Add(place, step = city.Plan.StepOf(Places.Named(place)));
        return player.Get<NetworkCommonProvider>().CurrentInterior.SpawnPosition == step ? null : step;
    }

    private Vector3 ArrivalAt(string place)
    {
        if (!_arrivals.TryGetValue(place, out var arrival))
            _arrivals.Add(place, arrival = city.Plan.ArrivalAt(Places.Named(place).Position));
        return arrival;
    }

    private Vector3 FindCashMachine(Vector2 from)
    {
        _cashMachines ??= [.. city.Plan.CashMachines];
        // Expects at least one machine in the plan. Of two equally near, the earlier in the list
        // wins.
        var nearest = _cashMachines[0];
        foreach (var machine in _cashMachines)
        {
            if (DistanceTo(machine) < DistanceTo(nearest))
                nearest = machine;
        }

        return nearest;

        // Squared distances order the machines just as well, and height is left out.
        float DistanceTo(Vector3 machine) => Vector2.DistanceSquared(new(machine.X, machine.Z), from);
    }

    private void MakeHungry(WorldPlayer player)
    {
        // Makes room for exactly one pie, and never feeds. With a maximum of 100 and 95 now, 100 -
        // 18 - 95 = -13 leaves 82; with 60 now the result would be 22, which the minimum turns
        // into 0.
        var health = player.Get<NetworkHealth>();
        bodies.Feed(player, Math.Min(health.MaxSatiety - PieSatiety - health.CurrentSatiety, 0));
    }

    /// <summary>Nobody eats when full, and nobody buys a pie without money.</summary>
    private void KeepHungry(WorldPlayer player)
    {
        var health = player.Get<NetworkHealth>();
        if (health.CurrentSatiety == health.MaxSatiety)
            bodies.Feed(player, -1); // so little that whatever is eaten before the pie shows

        var who = player.Holder;
        // Cash and bank are looked at apart, as neither alone would pay: 15 in each still counts
        // as poor. This comes round again and again, and the time limit inside the deal keeps the
        // gifts apart.
        if (stores.Of(who).GetCount(Pie) == 0 && purses.Get(who) < PiePrice && purses.Get(who, EBalanceType.Bank) < PiePrice)
            tasks.Detach(GivePieAsync(player));
    }

    private async Task GivePieAsync(WorldPlayer player)
    {
        var who = player.Holder;
        // Null means that nothing refused the deal. The limit of one gift in 180 seconds is part
        // of it, so the notice appears only when a pie was really handed over.
        if (await deals.CloseAsync(new(who, Verb.Given, $"item {Pie}"), time.Once(who, "pie", SecondsBetweenPies), stores.Move(Holder.City, who, Pie)) is null)
            player.Notify(ENotificationType.Log, "_questPieGift");
    }

    /// <summary>First one wants to see oneself in it.</summary>
    private async Task AdmireAsync(WorldPlayer player)
    {
        await tasks.Delay(LookAround);
        hosts.Call(player, Vera, QuestTalks.At("outfit"));
    }

    /// <summary>No gull comes into a shop.</summary>
    private async Task TakeSecondPieAsync(WorldPlayer player)
    {
        // Waits three seconds at least, then looks again every three until the player is in the
        // street or gone.
        do
            await tasks.Delay(LookAround);
        while (player.Object is not null && !IsOutside(player));
        if (player.Object is null)
            return;

        // Without a second pie no deal is tried. One that is refused counts the same, and the
        // player reads that it came too late.
        var isTaken = stores.Of(player.Holder).GetCount(Pie) > 0
            && await deals.CloseAsync(new(player.Holder, Verb.Seized, $"item {Pie}"), stores.Move(player.Holder, Holder.City, Pie)) is null;
        player.Notify(ENotificationType.Log, isTaken ? "_questPie" : "_questPieLate");
    }
}
