/*
 * Runs the fights of gangs for territories, from the first warning to the change of owner. A fight
 * comes from Begin, for a player's gang, or from Raid, by the timer or the console; both look
 * first whether the territory or the attacker is already in a fight, and then call Start. Start
 * ties the events of a CaptureRegion to a Fight and adds it to _fights, which Update drives. End
 * takes it out again, hands over the territory if the attacker has won, and tells both gangs.
 */
using Korvane.Content.Fraction;
using Korvane.Game.Core.Admin;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Meta.Fraction;
using Korvane.Game.Meta.Fraction.Gang;
using Korvane.LocalWorld.Health;
using Korvane.LocalWorld.Infrastructure.City;
using Korvane.LocalWorld.Infrastructure.Console;
using Korvane.LocalWorld.Infrastructure.Notices;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Infrastructure.Possibilities;
using Korvane.LocalWorld.Infrastructure.Storage;
using Korvane.LocalWorld.Inhabitants.Extras;
using Korvane.LocalWorld.PlayerEffects;
using Quillon;
using Quillon.Maths;
using Quillon.Scopes;
using Quillon.Tasks;

namespace Korvane.LocalWorld.Fraction.Gang;

/// <summary>The fights for territories: between players, and from time to time between those who live here.</summary>
public sealed class Captures(Turf turf, Memberships memberships, WorldPlayers players, Situations situations, Errands errands, Bodies bodies, BodyEffects effects,
    Knockdowns knockdowns, WorldTime time, ConsoleWords words, RandomSource random, FrameTasks tasks) : IScopeStart, IUpdate
{
    private const uint Seconds = 120, ExtraSeconds = 30, LeastKills = 10;
    private const double RestSeconds = 600, SecondsBetweenRaids = 240;

    private readonly List<Fight> _fights = [];

    public void OnScopeStart()
    {
        // Players can fall, leave or change their membership without being in a fight; FightOf
        // then gives null and nothing happens.
        bodies.Exhausted += (player, hit) => FightOf(player)?.Fall(player, hit.Instigator);
        players.Leaving += player => FightOf(player)?.Leave(player);
        memberships.Changed += player => FightOf(player)?.Leave(player);
        time.Every("raid", SecondsBetweenRaids, () =>
        {
            // There is nothing to pick from while the turf has no regions.
            if (turf.Regions.Count > 0)
                Raid(random.Pick(turf.Regions));
        });
        words.Add("capture", "capture 3: a gang comes for that territory", call =>
            Raid(turf.Regions.FirstOrDefault(region => region.Id == (uint)call.Whole(0)) ?? throw new ConsoleException("There is no such territory")));
        words.Add("gzone", "gzone 6: the territory in which you stand belongs to that gang", call =>
        {
            var gang = FactionTable.Find((EFraction)call.Whole(0))?.Config;
            if (gang is null || !gang.Features.Contains(EFractionFeature.Gang))
                throw new ConsoleException($"{call.Text(0)} is no gang");

            var region = turf.Find(call.Player.Position) ?? throw new ConsoleException("You stand in no territory");
            // A running fight has taken its defender from the owner at its start, so the owner
            // must not change under it.
            if (_fights.Exists(fight => fight.Capture.Region == region))
                throw new ConsoleException("Two gangs fight for it");

            turf.HandOver(region, gang);
            call.Reply = $"Territory {region.Id} has changed hands";
        }, EAdminLevel.SeniorModerator);
    }

    /// <summary>The territory around the player, for the player's gang.</summary>
    public Refusal? Begin(WorldPlayer player)
    {
        var (gang, region) = (memberships.Of(player.CharacterId)?.Config, turf.Find(player.Position));
        // The first reason that applies is the one told. Later lines rely on this order: past it,
        // neither gang nor region is null. A refusal for GangCapture is replaced by the one about
        // rank, while the one for MeleeCombat is passed on as it is.
        var refusal = gang is null || !gang.Features.Contains(EFractionFeature.Gang) ? new("_notAllowed")
            : situations.Check(player, EPossibility.MeleeCombat) is { } busy ? busy
            : situations.Check(player, EPossibility.GangCapture) is not null ? new("_gangRankTooLow")
            : region is null || region.IsProtected ? new("_gangNoTerritory")
            : region.Fraction == gang ? new("_gangOwnTerritory")
            : _fights.Exists(fight => IsInTheWay(fight) && !IsUnseen(fight)) ? new Refusal("_gangBusy") : null;
        // Asked only when nothing else stands in the way. The key holds the territory's id, so
        // each territory has its own rest of 600 seconds.
        refusal ??= time.Again(Holder.City, $"capture {region!.Id}", RestSeconds);
        if (refusal is not null)
            return refusal;

        // Only unseen fights can be left here, and they go to the defender. The array is needed
        // because End removes from _fights during the loop.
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
        // Runs backwards because End removes the fight at i, whether called from here or, when the
        // time is up, from within fight.Update.
        for (var i = _fights.Count - 1; i >= 0; i--)
        {
            var fight = _fights[i];
            fight.Update(delta);
            if (fight.HasAttackerWon is { } won)
                End(fight, won);
        }
    }

    private Fight? FightOf(WorldPlayer player) => _fights.Find(fight => fight.Players.Contains(player));

    /// <summary>By those who live here. Players of both gangs can still come.</summary>
    private void Raid(Region region)
    {
        // A gang can attack if it doesn't own the territory and is in no fight. If there is none,
        // or the territory or its owner is already being fought over, the raid doesn't take place.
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
        // The first side to reach the cap keeps the win, even if the other reaches it in the same
        // frame. Update finds the value and calls End.
        capture.KillCapReached += (_, isAttacker) => fight.HasAttackerWon ??= isAttacker; // ends after this frame's blows
        capture.TimeElapsed += _ =>
        {
            // Extra time is given once, for a draw with players in the fight: at 4 to 4 after 120
            // seconds, 30 more follow.
            if (!hasExtraTime && fight.Players.Count > 0 && capture.AttackerKillCount == capture.DefenderKillCount)
            {
                hasExtraTime = true;
                capture.StartAdditionalCapture(ExtraSeconds);
                fight.ShowAgain();
                return;
            }

            // Nobody has seen it: who knows how it went?
            var isUnseen = capture.AttackerKillCount + capture.DefenderKillCount == 0 && fight.Players.Count == 0;
            // An unseen fight goes to the attacker in 40 of 100 cases. Otherwise the attacker
            // needs more kills, so a draw after the extra time leaves the territory with the
            // defender.
            End(fight, isUnseen ? random.Chance(0.4f) : capture.AttackerKillCount > capture.DefenderKillCount);
        };
        _fights.Add(fight);
        turf.ShowFight(region);
        Tell(ENotificationType.Warning, "_gangFightOurs", region, attacker, attacker);
        Tell(ENotificationType.Warning, "_gangFightBegins", region, capture.Defender, attacker);
    }

    private void End(Fight fight, bool hasAttackerWon)
    {
        // A fight can be ended by its time, its cap or a new attack. Only the first call finds it
        // in the list, so the handover and the notices happen once.
        if (!_fights.Remove(fight))
            return;

        var (capture, region) = (fight.Capture, fight.Capture.Region);
        capture.Finish();
        fight.End(hasAttackerWon);
        turf.HideFight(region);
        var winner = hasAttackerWon ? capture.Attacker : capture.Defender;
        if (hasAttackerWon)
            turf.HandOver(region, winner);
        // Both gangs come from the capture, since the handover may have given the region another
        // owner by now.
        foreach (var gang in (ReadOnlySpan<FractionConfig>)[capture.Attacker, capture.Defender])
            Tell(ENotificationType.Log, "_gangFightOver", region, gang, winner);
    }

    /// <summary>
    /// Tells the members of gang who are here, and names another gang, or the same one, in the
    /// text. Territory 3 is named by the key "_territory3".
    /// </summary>
    private void Tell(ENotificationType type, string key, Region region, FractionConfig gang, FractionConfig named)
    {
        foreach (var player in memberships.Here(gang.Code))
            player.Notify(Notice.Of(type, key, [new(true, $"_territory{region.Id}"), new(true, named.NameLocalizationKey)]));
    }
}
