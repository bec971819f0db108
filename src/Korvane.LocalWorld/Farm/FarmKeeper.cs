/*
 * Lets fields by the hour and decides what may be sown on them. OpenAsync spawns the farms and
 * puts a trigger at each sign; signs and hosts go through RentAsync, which takes the money, while
 * the console word goes straight to Take. Take stores a FarmWork in _work and begins the duty,
 * whose callbacks Begin and End occupy and free the field. The paid hour is a timer of its own, so
 * it runs on when the duty ends early. The crop is chosen on the client and checked again in
 * CmdCropSelected.
 */
using System.Numerics;
using Korvane.Content.Farm;
using Korvane.Game.Core.Farm;
using Korvane.Game.Core.Money;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Core.Teleport;
using Korvane.Game.Infrastructure.Network;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Infrastructure.Utils;
using Korvane.Game.Meta.NPC.Action;
using Korvane.Game.Meta.Skills;
using Korvane.Game.Meta.Work;
using Korvane.LocalWorld.Experience;
using Korvane.LocalWorld.Infrastructure.Chronicles;
using Korvane.LocalWorld.Infrastructure.City;
using Korvane.LocalWorld.Infrastructure.Console;
using Korvane.LocalWorld.Infrastructure.Goods;
using Korvane.LocalWorld.Infrastructure.Notices;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Infrastructure.Possibilities;
using Korvane.LocalWorld.Infrastructure.Storage;
using Korvane.LocalWorld.Jobs;
using Korvane.LocalWorld.Minigames;
using Korvane.LocalWorld.NPC;
using Korvane.LocalWorld.Quests;
using Korvane.LocalWorld.Triggers;
using Korvane.Plan;
using Quillon.Network;
using Quillon.Scopes;
using Quillon.Tasks;

namespace Korvane.LocalWorld.Farm;

/// <summary>Lets the fields of the farms by the hour, and asks what is to grow there.</summary>
public sealed class FarmKeeper(
    NetworkServer server, CitySurvey city, Hosts hosts, Situations situations, Skills skills, PlayerTriggers triggers, TriggerPointsManager points,
    MinigameKeeper minigames, Wages wages, Deals deals, Purses purses, PopUpKeeper popUps, Travels travels, WorldPlayers players, WorldTime time, ConsoleWords words,
    FrameTasks tasks)
    : INetworkFarmCommands, IScopeStart
{
    private const string Rent = "field"; // due once an hour, whatever takes the tenant away meanwhile
    private const double RentSeconds = 3600;
    private const float WayWorthShowing = 30, WholeFarm = 250; // metres from the field's sign

    /// <summary>
    /// In building order, farm by farm with Index rising, which FarmHands relies on to find the
    /// last field of each.
    /// </summary>
    private readonly List<FarmField> _fields = [];
    /// <summary>
    /// One entry for each tenant, put in by Take and removed by End, or by Take itself when the
    /// duty cannot begin.
    /// </summary>
    private readonly Dictionary<Person, FarmWork> _work = [];
    private Situation _duty = null!; // set when the scope starts

    internal IReadOnlyList<FarmField> Fields => _fields;

    public void OnScopeStart()
    {
        _duty = situations.Add(new("farm", "_farmOneField") { Group = "work", MakesWay = true, Needs = [EPossibility.Farming], Began = Begin, Ended = End });
        // The host offers the free field whose sign is nearest to them; when none is left,
        // RentAsync gets null and says so.
        hosts.Answer<RentFieldActionAsset>((player, _, npc) => RentAsync(player, FindFree(npc.Transform.Position)));
        hosts.Answer<LeaveFieldActionAsset>((player, _, _) =>
        {
            situations.End(player, _duty);
            return Task.FromResult<Refusal?>(null);
        });
        players.Entered += player => TellRest(player);
        words.Add("field", "field: to your field; without one you get a free one", call =>
        {
            // Starts the hour without payment, because Take reads the length of the tenancy from
            // this timer. A tenant skips this and is only taken to their field.
            if (!_work.ContainsKey(call.Player) && FindFree(call.Player.Position) is { } free)
            {
                time.Again(call.Player.Holder, Rent, RentSeconds);
                call.Player.Answer(Take(call.Player, free));
            }

            if (_work.TryGetValue(call.Player, out var work))
                travels.Send(call.Player, work.Field.Plants[0] + new Vector3(0, Travels.AboveKerb, -1));
        });
        tasks.Detach(OpenAsync());
    }

    public void CmdCropSelected(NetworkFarm farm, ECropType cropType, ClientConnection sender)
    {
        var player = sender.Player();
        // An answer counts only while a question is open, and only for the farm where the player
        // is a tenant. The flag is lowered right after, so a second answer to the same question is
        // dropped.
        if (!player.Visit<Question>().IsOpen || !_work.TryGetValue(player, out var work) || work.Field.Network != farm)
            return;

        player.Visit<Question>().IsOpen = false;
        // The client is also sent crops above the player's level, so the level is compared again
        // here: a crop of level 3 is not sown for a player of level 2.
        if (FarmTable.Crops.FirstOrDefault(crop => crop.Type == cropType) is { } crop && crop.Level <= skills.Of(player.Holder, ESkillType.Farming).Level)
            work.Sow(crop.Type);
    }

    private async Task OpenAsync()
    {
        var plan = await city.GetPlanAsync();
        foreach (var place in FarmTable.Farms)
        {
            var farm = server.Spawn((uint)NetworkedKind.NumberOf<NetworkFarm>(), built =>
            {
                built.Object.Transform.Position = plan.ArrivalAt(FarmFields.MiddleOf(place, 1));
                built.Object.Get<NetworkFarm>().Server.Id = place.Id;
                for (var i = 0; i < FarmFields.Count; i++)
                    _fields.Add(new(built.Object.Get<NetworkFarm>(), place, i, plan.ArrivalAt));
            });
            // By now _fields also holds the farms built before, hence the choice by NetId.
            foreach (var field in _fields.Where(field => field.Network.NetId == farm.NetId))
                points.Add($"field_{place.Id}_{field.Index}", "", field.Sign, player => tasks.Detach(AskAtSignAsync(player, field)));
        }
    }

    private FarmField? FindFree(Vector3 near) => _fields.Where(static field => !field.IsTaken).MinBy(field => Vector3.Distance(field.Sign, near));

    private async Task AskAtSignAsync(WorldPlayer player, FarmField field)
    {
        // At their own sign a tenant is asked for a crop again, which is how they change it. At
        // another sign they go on to RentAsync, where Check refuses a second field.
        if (_work.GetValueOrDefault(player) is { } work && work.Field == field)
            AskWhatToPlant(player, work);
        else
            player.Answer(await RentAsync(player, field));
    }

    private async Task<Refusal?> RentAsync(WorldPlayer player, FarmField? field)
    {
        if (field is null)
            return new("_farmFull");
        if (Check(player, field) is { } refusal)
            return refusal;
        // An hour still running is paid already: with 1500 seconds left, the player gets this
        // field for those 1500 and no pop-up.
        if (time.SecondsLeft(player.Holder, Rent) > 0)
            return Take(player, field);

        var price = MoneyFormatter.Format(FarmTable.RentPerHour);
        if (await popUps.ChoosePaymentAsync(player, new("_farmTitle", "_farmRent", field.Number, price)) is not { } balance)
            return null;

        // The pop-up may have stood open for a while, and the field may be taken or the player
        // busy by now.
        if (Check(player, field) is { } late)
            return late;

        field.IsTaken = true; // or somebody else pays for it meanwhile
        // The payment and the start of the hour go into the same deal; if it gives a refusal, that
        // is returned and Take is not reached.
        var unpaid = await deals.CloseAsync(new(player.Holder, Verb.Paid, "field", Money: FarmTable.RentPerHour, At: field.Farm.Id),
            purses.Pay(player.Holder, Holder.City, FarmTable.RentPerHour, balance), time.Once(player.Holder, Rent, RentSeconds));
        // Lowered after success as well, because Take runs Check again and would refuse a taken
        // field. Begin raises it once more, and nothing is awaited in between.
        field.IsTaken = false;
        return unpaid ?? Take(player, field);
    }

    /// <summary>
    /// Gives the first reason that applies, or null: already a tenant, field taken, other work that
    /// does not make way, farming not possible now.
    /// </summary>
    private Refusal? Check(WorldPlayer player, FarmField field) => _work.ContainsKey(player) ? new("_farmOneField") : field.IsTaken ? new("_farmTaken")
        : situations.Of(player, "work") is { MakesWay: false } busy ? new(busy.WhyKey) : situations.Check(player, EPossibility.Farming);

    /// <summary>
    /// The Rent timer must be running when this is called, as its remaining seconds are handed to
    /// the situation.
    /// </summary>
    private Refusal? Take(WorldPlayer player, FarmField field)
    {
        if (Check(player, field) is { } refusal)
            return refusal;

        // Stored before the duty begins, because Begin looks the field up here.
        _work[player] = new(field, player, triggers, minigames, wages, tasks);
        if (situations.Begin(player, _duty, time.SecondsLeft(player.Holder, Rent)) is { } busy)
        {
            _work.Remove(player);
            return busy;
        }

        player.Notify(ENotificationType.Success, "_farmRented", field.Number);
        // Within 30 metres of the sign no way is shown; from farther off a marker leads there.
        PresentStep.GiveWay(player, _work[player], player.CheckReach(field.Sign, WayWorthShowing) is null ? null
            : () => player.Get<NetworkCommonProvider>().Server.TargetSetNavigationMarkerPath(field.Sign));
        tasks.Detach(WelcomeAsync(player, _work[player]));
        tasks.Detach(LeadOnAsync(player, _work[player]));
        return null;
    }

    /// <summary>Once their client sees the farm, which the console takes them to.</summary>
    private async Task WelcomeAsync(WorldPlayer player, FarmWork work)
    {
        // The messages below go through the farm's network object, so they wait until this
        // connection observes it. The first condition lets the wait end when the tenancy does.
        await tasks.Until(() => !IsTenant(player, work) || work.Field.Network.NetworkObject.Observers.Contains(player.Connection));
        if (!IsTenant(player, work))
            return;

        work.Field.Network.Server.TargetFieldRented(player.Connection, work.Field.Index);
        AskWhatToPlant(player, work);
    }

    /// <summary>The field is theirs for an hour, but whoever has been there and leaves the farm is at something else.</summary>
    private async Task LeadOnAsync(WorldPlayer player, FarmWork work)
    {
        // Two waits: first until the player is within 250 metres, then until they are outside
        // again. Without the first, somebody who rents from afar would count as having left at
        // once.
        await tasks.Until(() => !IsTenant(player, work) || player.CheckReach(work.Field.Sign, WholeFarm) is null);
        await tasks.Until(() => !IsTenant(player, work) || player.CheckReach(work.Field.Sign, WholeFarm) is not null);
        if (IsTenant(player, work))
            PresentStep.LeadAgain(player, work);
    }

    /// <summary>
    /// Compares the FarmWork and not just the player, so tasks of an earlier tenancy stop even if
    /// the same player has rented again.
    /// </summary>
    private bool IsTenant(WorldPlayer player, FarmWork work) => _work.GetValueOrDefault(player) == work;

    private void Begin(Person who)
    {
        _work[who].Field.IsTaken = true;
        who.Get<NetworkCommonProvider>().Server.WorkData = new(true, EWorkType.Farm);
    }

    /// <summary>Also when somebody falls, is arrested or leaves. All that was picked is paid already.</summary>
    private void End(Person who)
    {
        // Without an entry there is no field to give back, so a repeated call does nothing.
        if (!_work.Remove(who, out var work))
            return;

        // Triggers, plants and crop are cleared before the field counts as free, so the next
        // tenant finds it empty.
        work.Dispose();
        work.Field.IsTaken = false;
        // Whoever has left the world has no object to show anything on, but their field had to be
        // freed all the same.
        if (who.Object is null)
            return;

        who.Get<NetworkCommonProvider>().Server.WorkData = default;
        if (!TellRest(who))
            who.Notify(ENotificationType.Log, "_farmOver");
        PresentStep.LeadAgain(who as WorldPlayer, work);
    }

    /// <summary>Whoever comes back within the hour gets a field without paying again.</summary>
    /// <returns>False when the hour is over.</returns>
    private bool TellRest(Person tenant)
    {
        var seconds = (uint)time.SecondsLeft(tenant.Holder, Rent);
        if (seconds > 0)
            tenant.NotifyForGood(ENotificationType.Log, "_farmPaidFor", FormatUtils.TimerMinutesFormat(seconds));
        return seconds > 0;
    }

    /// <summary>
    /// The question is opened before the client is asked, since CmdCropSelected drops answers to a
    /// closed one. Crops above the player's level are sent with false, and the remainder to the
    /// next level is held at 0 or more.
    /// </summary>
    private void AskWhatToPlant(WorldPlayer player, FarmWork work)
    {
        var skill = skills.Of(player.Holder, ESkillType.Farming);
        player.Visit<Question>().IsOpen = true;
        work.Field.Network.Server.TargetShowCropSelectionView(player.Connection,
            [.. FarmTable.Crops.Select(crop => new NetworkCropData(new(crop.Level, crop.Type), crop.Level <= skill.Level))],
            new(skill.Level, (int)Math.Max(skill.GetRemainingToNextLevel(), 0), skill.GetLevelProgressNormalized()));
    }

    private sealed class Question
    {
        public bool IsOpen { get; set; }
    }
}
