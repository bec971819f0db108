using System.Numerics;
using Korvane.Content.Fraction;
using Korvane.Content.Map;
using Korvane.Game.Core.Admin;
using Korvane.Game.Core.MapData;
using Korvane.Game.Core.Money;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Meta.Fraction;
using Korvane.Game.Meta.Fraction.Gang;
using Korvane.LocalWorld.Experience;
using Korvane.LocalWorld.Health;
using Korvane.LocalWorld.Infrastructure.Chronicles;
using Korvane.LocalWorld.Infrastructure.City;
using Korvane.LocalWorld.Infrastructure.Console;
using Korvane.LocalWorld.Infrastructure.Goods;
using Korvane.LocalWorld.Infrastructure.Notices;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Infrastructure.Possibilities;
using Korvane.LocalWorld.Infrastructure.Storage;
using Korvane.LocalWorld.Inhabitants.Extras;
using Korvane.LocalWorld.Map;
using Korvane.LocalWorld.PlayerEffects;
using Quillon;
using Quillon.Maths;
using Quillon.Scopes;
using Quillon.Tasks;

namespace Korvane.LocalWorld.Fraction.Gang;

/// <summary>Whose territory is whose, and the fights for them: between players, and from time to time between those who live here.</summary>
public sealed class Captures(MapKeeper maps, Memberships memberships, WorldPlayers players, Situations situations, Errands errands, Bodies bodies, BodyEffects effects,
    Knockdowns knockdowns, WorldState state, WorldTime time, CitySurvey city, Deals deals, Purses purses, Duties duties, Payday payday, ConsoleWords words, RandomSource random, FrameTasks tasks)
    : IScopeStart, IUpdate
{
    private const uint Seconds = 120, ExtraSeconds = 30, LeastKills = 10;
    private const double RestSeconds = 600, SecondsBetweenRaids = 240, Hour = 3600;
    private const ulong IncomePerHour = 4000;

    private readonly List<Region> _regions = [];
    private readonly List<Fight> _fights = [];
    private NetworkMapData? _map; // null until the plan of the city has been read

    public void OnScopeStart()
    {
        tasks.Detach(ShowAsync());
        bodies.Exhausted += (player, hit) => FightOf(player)?.Fall(player, hit.Instigator);
        players.Leaving += player => FightOf(player)?.Leave(player);
        memberships.Changed += player => FightOf(player)?.Leave(player);
        payday.Due += player => tasks.Detach(PayAsync(player));
        time.Every("territories", Hour, PayOut);
        time.Every("raid", SecondsBetweenRaids, () =>
        {
            if (_regions.Count > 0) // the plan of the city has been read
                Raid(random.Pick(_regions));
        });
        words.Add("capture", "capture 3: a gang comes for that territory", call =>
            Raid(_regions.Find(region => region.Id == (uint)call.Whole(0)) ?? throw new ConsoleException("There is no such territory")));
        words.Add("gzone", "gzone 6: the territory in which you stand belongs to that gang", call =>
        {
            var gang = FactionTable.Find((EFraction)call.Whole(0))?.Config;
            if (gang is null || !gang.Features.Contains(EFractionFeature.Gang))
                throw new ConsoleException($"{call.Text(0)} is no gang");

            var region = _regions.Find(region => region.IsInside(call.Player.Position)) ?? throw new ConsoleException("You stand in no territory");
            if (_fights.Exists(fight => fight.Capture.Region == region))
                throw new ConsoleException("Two gangs fight for it");

            HandOver(region, gang);
            call.Reply = $"Territory {region.Id} has changed hands";
        }, EAdminLevel.SeniorModerator);
    }

    /// <summary>The territory around the player, for the player's gang.</summary>
    public Refusal? Begin(WorldPlayer player)
    {
        var (gang, region) = (memberships.Of(player.CharacterId)?.Config, _regions.Find(region => region.IsInside(player.Position)));
        var refusal = gang is null || !gang.Features.Contains(EFractionFeature.Gang) ? new("_notAllowed")
            : situations.Check(player, EPossibility.MeleeCombat) is { } busy ? busy
            : situations.Check(player, EPossibility.GangCapture) is not null ? new("_gangRankTooLow")
            : region is null || region.IsProtected ? new("_gangNoTerritory")
            : region.Fraction == gang ? new("_gangOwnTerritory")
            : _fights.Exists(fight => IsInTheWay(fight) && !IsUnseen(fight)) ? new Refusal("_gangBusy") : null;
        refusal ??= time.Again(Holder.City, $"capture {region!.Id}", RestSeconds);
        if (refusal is not null)
            return refusal;

        foreach (var fight in _fights.Where(IsInTheWay).ToArray())
            End(fight, hasAttackerWon: false);
        Start(region!, gang!);
        return null;

        bool IsInTheWay(Fight fight) => fight.Capture.Region == region || fight.Capture.IsEngage(gang!);

        // Nobody waits for a raid that those who live here have begun at the other end of the city.
        bool IsUnseen(Fight fight) => fight.Players.Count == 0
            && !memberships.Here(fight.Capture.Attacker.Code).Concat(memberships.Here(fight.Capture.Defender.Code)).Any(member => member != player);
    }

    public void Update(float delta)
    {
        for (var i = _fights.Count - 1; i >= 0; i--)
        {
            var fight = _fights[i];
            fight.Update(delta);
            if (fight.HasAttackerWon is { } won)
                End(fight, won);
        }
    }

    private async Task ShowAsync()
    {
        var land = (await city.GetPlanAsync()).Terrain;
        var owners = state.World.Get<TerritoryOwners>().Gangs;
        foreach (var territory in Territories.All)
        {
            var region = new Region(territory.Id, new Vector3(territory.Centre.X, land.LandAt(territory.Centre), territory.Centre.Y), territory.Side, isProtected: false);
            region.SetFraction(FactionTable.Find(owners.GetValueOrDefault(territory.Id, territory.Owner))?.Config);
            _regions.Add(region);
        }

        _map = await maps.Map;
        foreach (var region in _regions)
            _map.Regions.Add(region.ToData());
    }

    private Fight? FightOf(WorldPlayer player) => _fights.Find(fight => fight.Players.Contains(player));

    /// <summary>By those who live here. Players of both gangs can still come.</summary>
    private void Raid(Region region)
    {
        var gangs = FactionTable.All.Select(static faction => faction.Config).Where(gang => gang.Features.Contains(EFractionFeature.Gang)
            && gang != region.Fraction && !_fights.Exists(fight => fight.Capture.IsEngage(gang))).ToArray();
        if (gangs.Length > 0 && !_fights.Exists(fight => fight.Capture.Region == region || fight.Capture.IsEngage(region.Fraction!)))
            Start(region, random.Pick(gangs));
    }

    private void Start(Region region, FractionConfig attacker)
    {
        var capture = new CaptureRegion(region, attacker, region.Fraction!, Seconds);
        capture.CalcKillsCap(LeastKills, 1);
        var fight = new Fight(capture, players, errands, bodies, effects, knockdowns, random, tasks);
        var hasExtraTime = false;
        capture.KillCapReached += (_, isAttacker) => fight.HasAttackerWon ??= isAttacker; // ends after this frame's blows
        capture.TimeElapsed += _ =>
        {
            if (!hasExtraTime && fight.Players.Count > 0 && capture.AttackerKillCount == capture.DefenderKillCount)
            {
                hasExtraTime = true;
                capture.StartAdditionalCapture(ExtraSeconds);
                fight.ShowAgain();
                return;
            }

            // Nobody has seen it: who knows how it went?
            var isUnseen = capture.AttackerKillCount + capture.DefenderKillCount == 0 && fight.Players.Count == 0;
            End(fight, isUnseen ? random.Chance(0.4f) : capture.AttackerKillCount > capture.DefenderKillCount);
        };
        _fights.Add(fight);
        _map?.CaptureRegions.Add(new(region.Id));
        Tell(ENotificationType.Warning, "_gangFightOurs", region, attacker, attacker);
        Tell(ENotificationType.Warning, "_gangFightBegins", region, capture.Defender, attacker);
    }

    private void End(Fight fight, bool hasAttackerWon)
    {
        if (!_fights.Remove(fight))
            return;

        var (capture, region) = (fight.Capture, fight.Capture.Region);
        capture.Finish();
        fight.End(hasAttackerWon);
        _map?.CaptureRegions.Remove(new(region.Id));
        var winner = hasAttackerWon ? capture.Attacker : capture.Defender;
        if (hasAttackerWon)
            HandOver(region, winner);
        foreach (var gang in (ReadOnlySpan<FractionConfig>)[capture.Attacker, capture.Defender])
            Tell(ENotificationType.Log, "_gangFightOver", region, gang, winner);
    }

    /// <summary>Maps know a territory's new owner by a new entry.</summary>
    private void HandOver(Region region, FractionConfig gang)
    {
        var old = _map?.Regions.FirstOrDefault(shown => shown.Id == region.Id);
        region.SetFraction(gang);
        state.World.Get<TerritoryOwners>().Gangs[region.Id] = gang.Code;
        if (_map is null || old is null)
            return;

        _map.Regions.Remove(old);
        _map.Regions.Add(region.ToData());
    }

    private void Tell(ENotificationType type, string key, Region region, FractionConfig gang, FractionConfig named)
    {
        foreach (var player in memberships.Here(gang.Code))
            player.Notify(new(type, 0, key, true, [$"_territory{region.Id}", named.NameLocalizationKey], true, NotificationData.AllParametersMask));
    }

    /// <summary>Members live on what their territories bring in.</summary>
    private async Task PayAsync(WorldPlayer player)
    {
        if (memberships.Of(player.CharacterId)?.Config is { } gang && _regions.Exists(region => region.Fraction == gang))
            await duties.PaySalaryAsync(player, gang);
    }

    private void PayOut()
    {
        foreach (var gang in _regions.Where(static region => region.Fraction is not null).GroupBy(static region => region.Fraction!.Code))
        {
            var (amount, purse) = (IncomePerHour * (ulong)gang.Count(), Holder.Faction((uint)gang.Key));
            tasks.Detach(deals.CloseAsync(new(purse, Verb.Earned, "territories", Money: (long)amount), purses.Pay(Holder.City, purse, amount)));
        }
    }

    /// <summary>Only those that have changed hands.</summary>
    private sealed class TerritoryOwners
    {
        public Dictionary<uint, EFraction> Gangs { get; init; } = [];
    }
}
