/*
 * Runs the fight over one territory. Update lets Gather bring players in and out and call extras
 * for a side with fewer than three, gives each extra an opponent, and revives players whose time
 * on the ground is over. Blows of the extras come back through Land. Players go down through Fall
 * and extras through their Fallen event, and both ways end in Count, which raises the score in the
 * CaptureRegion and sends it to the players. Whoever is in _fallen is also in _taking. End comes
 * last, since it revives, dismisses and clears everybody.
 */
using System.Numerics;
using Korvane.Content.Fraction;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Infrastructure.Network.NetworkProviders.Fraction;
using Korvane.Game.Meta.CharacterCustomization;
using Korvane.Game.Meta.Fraction;
using Korvane.Game.Meta.Fraction.Gang;
using Korvane.LocalWorld.Health;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Inhabitants.Extras;
using Korvane.LocalWorld.PlayerEffects;
using Quillon.Maths;
using Quillon.Tasks;

namespace Korvane.LocalWorld.Fraction.Gang;

/// <summary>
/// What happens in a territory while two gangs want it. Players take part as long as they are in it, and people who live here
/// fill up both sides. Without a player there is nobody to see it, and only the clock runs.
/// </summary>
internal sealed class Fight(CaptureRegion capture, WorldPlayers players, Errands errands, Bodies bodies, BodyEffects effects, Knockdowns knockdowns,
    RandomSource random, FrameTasks tasks)
{
    private const int EachSide = 3;
    private const float SecondsBetweenLooks = 0.5f, HelpSeconds = 6, ShareOfHits = 0.4f, Crowded = 6, Beyond = 25; // metres around the square in which a fight goes on

    private readonly List<Fighter> _fighters = [];
    private readonly Dictionary<WorldPlayer, double> _fallen = []; // players, and the seconds until a friend pulls them up
    private readonly List<WorldPlayer> _taking = [];
    private float _toLook;

    public CaptureRegion Capture => capture;
    public IReadOnlyList<WorldPlayer> Players => _taking;

    /// <summary>Null while it is open.</summary>
    public bool? HasAttackerWon { get; set; }

    private EFraction Attacker => capture.Attacker.Code;
    private EFraction Defender => capture.Defender.Code;

    public void Update(float delta)
    {
        // Starts at zero, so the first Update gathers at once and not half a second later.
        if ((_toLook -= delta) <= 0)
        {
            _toLook = SecondsBetweenLooks;
            Gather();
        }

        // The opponent is stored while the loop still runs, so the fighters after this one already
        // count it as taken in FindOpponent. The list must not change in here, which is why
        // Gather, where extras are added, runs before the loop.
        foreach (var fighter in _fighters)
            fighter.Update(delta, fighter.Opponent = FindOpponent(fighter), Land);
        Help(delta);
    }

    /// <summary>Somebody has knocked a player down.</summary>
    public void Fall(WorldPlayer player, uint instigator)
    {
        // A player who is already down is turned away by TryAdd, so a second blow neither starts
        // the six seconds again nor counts twice.
        if (!_taking.Contains(player) || !_fallen.TryAdd(player, HelpSeconds))
            return;

        capture.AddPlayerDeath(player.CharacterId);
        ShowStats(player);
        Count(GangOf(player), instigator);
    }

    /// <summary>The time has changed.</summary>
    public void ShowAgain()
    {
        foreach (var player in _taking)
            Show(player);
    }

    public void End(bool hasAttackerWon)
    {
        // Has to come before the players leave, because Leave takes them out of _fallen and they
        // would stay on the ground.
        foreach (var player in _fallen.Keys)
            knockdowns.Revive(player);
        foreach (var player in _taking.ToArray())
            Leave(player);
        foreach (var fighter in _fighters)
        {
            fighter.Extra.Body.Networked.Object.Get<NetworkGangFractionProvider>().Server.CaptureSides = default;
            // Read from left to right, this asks whether the fighter is on the winning side. A
            // defender gives false, and if the attacker has lost, false == false makes true: they
            // have won.
            tasks.Detach(fighter.LeaveAsync(GangOf(fighter) == Attacker == hasAttackerWon, tasks));
        }

        _fighters.Clear();
    }

    public void Leave(WorldPlayer player)
    {
        // Forgets the countdown even if the player was not taking part. A player whose object is
        // gone is only removed, as there is no screen left to clear.
        _fallen.Remove(player);
        if (!_taking.Remove(player) || player.Object is null)
            return;

        var gang = player.Get<NetworkGangFractionProvider>().Server;
        gang.TargetHideCapture();
        gang.CaptureSides = default;
    }

    private static EFraction GangOf(WorldPlayer player) => player.Get<NetworkFractionProvider>().Fraction.Code;

    private void Gather()
    {
        // Leaving is measured with 25 metres to spare and joining with none, so that somebody on
        // the border does not drop in and out with every look. Both queries are copied first,
        // because Leave and Join change the list they read.
        foreach (var player in _taking.Where(player => player.Object is null || !IsNear(player, Beyond)).ToArray())
            Leave(player);
        foreach (var player in players.All.Where(player => player.HasEntered && !_taking.Contains(player) && IsNear(player, 0)).ToArray())
            Join(player);
        // Call walks towards the first player in the list, so nobody may be called while it is
        // empty.
        if (_taking.Count == 0)
            return;

        foreach (var gang in (ReadOnlySpan<EFraction>)[Attacker, Defender])
        {
            // At most one extra a side comes with each look: a lone player gets two friends half a
            // second apart. Extras on the ground still count, since _fighters is emptied only in
            // End.
            if (_taking.Count(player => GangOf(player) == gang) + _fighters.Count(fighter => GangOf(fighter) == gang) < EachSide)
                Call(gang);
        }
    }

    /// <summary>
    /// Only members of the two gangs count, so whoever changes gang is out at the next look.
    /// Outside the square, the player's place is moved towards the region's position and tested
    /// again: somebody 20 metres from the edge, moved by 25, lands 5 metres inside and may stay.
    /// </summary>
    private bool IsNear(WorldPlayer player, float beyond) => player.Object is not null && GangOf(player) is var gang && (gang == Attacker || gang == Defender)
        && (capture.Region.IsInside(player.Position) || beyond > 0 && capture.Region.IsInside(player.Position + Vector3.Normalize(capture.Region.Position - player.Position) * beyond));

    private void Join(WorldPlayer player)
    {
        _taking.Add(player);
        // Who arrives already knocked down gets the same six seconds, but no death and no point is
        // counted for it.
        if (player.Get<SyncDataFromServer>().IsKnocked)
            _fallen[player] = HelpSeconds; // they have lost the line there, or got another rank
        var gang = player.Get<NetworkGangFractionProvider>().Server;
        gang.CaptureSides = new(GangOf(player), Attacker, Defender); // before the screen, which marks both sides
        Show(player);
        gang.TargetChangeCaptureKills(capture.AttackerKillCount, capture.DefenderKillCount);
        ShowStats(player);
    }

    private void Show(WorldPlayer player) => player.Get<NetworkGangFractionProvider>().Server.TargetShowCapture(capture.CreateData());

    private void ShowStats(WorldPlayer player) =>
        player.Get<NetworkGangFractionProvider>().Server.TargetChangeStats(capture.GetStats(player.CharacterId));

    /// <summary>From down the street, in whatever comes nearest to the colour on the map.</summary>
    private void Call(EFraction gang)
    {
        // The fighter appears at the first point of the way to a player, so there must be a player
        // in _taking and a point on the way.
        var fighter = new Fighter(errands, errands.FindWayTo(_taking[0].Position)[0]);
        fighter.Extra.Wear(ShirtOf(gang), (EGeometry.Leg, 1501u, 1u), (EGeometry.Feet, 1601u, 1u), (EGeometry.Mask, 1902u, 1u));
        var (body, faction) = (fighter.Extra.Body.Networked.Object, FactionTable.Find(gang)!.Config);
        body.Get<NetworkGangFractionProvider>().Server.CaptureSides = new(gang, Attacker, Defender);
        // GangOf reads a fighter's gang back from the body, so this has to be set before the
        // fighter is in the list.
        body.Get<NetworkFractionProvider>().Server.Fraction = new(true, faction.Id, gang, faction.NameLocalizationKey, 1, faction.Features, faction.WorkType);
        fighter.Fallen += (fallen, instigator) => Count(gang, instigator);
        _fighters.Add(fighter);
    }

    private static (EGeometry, uint, uint) ShirtOf(EFraction gang) => gang switch
    {
        EFraction.Gang1 => (EGeometry.Shirt, 1703, 1),
        EFraction.Gang2 => (EGeometry.Shirt, 1703, 0),
        EFraction.Gang3 => (EGeometry.Shirt, 1704, 0),
        EFraction.Gang4 => (EGeometry.Shirt, 1705, 0),
        _ => (EGeometry.Shirt, 1701, 1),
    };

    private static EFraction GangOf(Fighter fighter) => fighter.Extra.Body.Networked.Object.Get<NetworkFractionProvider>().Fraction.Code;

    /// <summary>
    /// Null when everybody on the other side is down or gone; the fighter is then updated without
    /// an opponent.
    /// </summary>
    private Person? FindOpponent(Fighter fighter)
    {
        var (nearest, least) = (default(Person), float.MaxValue);
        foreach (var player in _taking)
        {
            // The pattern always matches and only gives the sum a name. Being last, it is worked
            // out just for opponents who are standing. With equal sums the first one found stays,
            // and players are looked at before extras.
            if (GangOf(player) != GangOf(fighter) && !player.Get<SyncDataFromServer>().IsKnocked && Effort(player, player.Position) is var distance && distance < least)
                (nearest, least) = (player, distance);
        }

        foreach (var other in _fighters)
        {
            if (GangOf(other) != GangOf(fighter) && other.IsUp && Effort(other.Person, other.Position) is var distance && distance < least)
                (nearest, least) = (other.Person, distance);
        }

        // Each other fighter on the same opponent counts like six more metres: one 10 metres away
        // with two on them costs 10 + 2 * 6 = 22, so a free one at 20 metres is chosen.
        return nearest;

        // Nobody has to fight three at once while others stand idle.
        float Effort(Person opponent, Vector3 place) => Vector3.Distance(place, fighter.Position)
            + Crowded * _fighters.Count(other => other != fighter && other.Opponent == opponent);
    }

    /// <summary>Among themselves most blows miss, or players would come too late for every fight.</summary>
    private void Land(Person opponent, NetworkHitData hit)
    {
        // Players feel each blow that lands, extras only two in five. The cast holds because
        // FindOpponent picks only players and the persons of fighters.
        if (opponent is WorldPlayer player)
        {
            bodies.Hurt(player, hit);
            effects.Flinch(player, hit.Direction);
        }
        else if (random.Chance(ShareOfHits))
            ((Resident)opponent).Struck?.Invoke(hit);
    }

    private void Count(EFraction loser, uint instigator)
    {
        // A personal kill needs a player in this fight from another gang. The score below goes up
        // in any case, also when an extra struck the blow.
        if (_taking.Find(player => player.Object?.NetId == instigator) is { } winner && GangOf(winner) != loser)
        {
            capture.AddPlayerKill(winner.CharacterId);
            ShowStats(winner);
        }

        // The point goes to the side that did not lose somebody: when a defender falls, the
        // attackers get it.
        if (loser == Defender)
            capture.IncreaseAttackerKillCount();
        else
            capture.IncreaseDefenderKillCount();
        foreach (var player in _taking)
            player.Get<NetworkGangFractionProvider>().Server.TargetChangeCaptureKills(capture.AttackerKillCount, capture.DefenderKillCount);
    }

    /// <summary>Nobody waits for an ambulance while friends are around.</summary>
    private void Help(float delta)
    {
        // A copy of the keys, since the loop changes and removes entries.
        foreach (var player in _fallen.Keys.ToArray())
        {
            if ((_fallen[player] -= delta) > 0)
                continue;

            // Once out of here, the same player can fall and be counted again.
            _fallen.Remove(player);
            knockdowns.Revive(player);
        }
    }
}
