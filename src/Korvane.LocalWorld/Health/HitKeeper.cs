/*
 * Judges blows and shots and passes on the ones that count. A blow goes through Strike, which
 * takes only the receiver from the hit data and builds the rest itself; a shot goes through
 * FirearmHit, which keeps the reported data but checks it with FindFault and limits its amount.
 * Both end in Bodies for a player and in StreetLife for anybody else. The times of the last blows
 * are shared between Strike, which writes them, and MayHit, which reads them.
 */
using System.Numerics;
using Korvane.Content.Triggers;
using Korvane.Game.Core.Inventory;
using Korvane.Game.Core.Player.Actions.MeleeCombat;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Core.PlayerEffects;
using Korvane.LocalWorld.Admin;
using Korvane.LocalWorld.Infrastructure.Chronicles;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Inhabitants;
using Korvane.LocalWorld.PlayerEffects;
using Korvane.LocalWorld.Vehicles;
using Quillon;
using Quillon.Network;
using Quillon.Scopes;

namespace Korvane.LocalWorld.Health;

/// <summary>Decides what comes of a blow or a bullet. What the client claims about its strength doesn't count.</summary>
public sealed class HitKeeper(
    WorldPlayers players, Townsfolk townsfolk, WorldVehicles vehicles, Bodies bodies, BodyEffects effects, StreetLife street, Contact contact, Chronicle chronicle,
    AuditLog log, Clock time)
    : INetworkHitterCommands, INetworkHitterRequests, IScopeStart
{
    private const float Reach = 5;
    /// <summary>
    /// Seconds between two blows of the same player at the same victim; a blow at somebody else
    /// doesn't have to wait.
    /// </summary>
    private const double MinHitInterval = 0.5;
    private const float PointTolerance = 3; // metres
    private const float NewsSeconds = 0.5f; // from what a shooter sees until the world hears of the hit, on a slow line
    private const float HeadHeight = 1.25f, HeadMultiplier = 2; // the first in metres above the feet, also of somebody who crouches

    private readonly MeleeCombatConfig _blows = new();
    /// <summary>
    /// When each pair last met, in RealTime. An entry stays until the one who struck leaves.
    /// </summary>
    private readonly Dictionary<(WorldPlayer Who, uint Whom), double> _lastHits = [];

    /// <summary>Somebody has hit one of those who live here.</summary>
    public event Action<WorldPlayer>? Struck;

    public void OnScopeStart() => players.Leaving += player =>
    {
        foreach (var pair in _lastHits.Keys.Where(pair => pair.Who == player).ToArray())
            _lastHits.Remove(pair);
    };

    public void CmdMeleeHit(NetworkHitter hitter, NetworkHitData hitData, ClientConnection sender) => Strike(sender.Player(), hitData);

    public void MeleeHit(NetworkHitter hitter, NetworkHitData hitData)
    {
        if (players.FindObject(hitter.NetId) is { } attacker)
            Strike(attacker, hitData);
    }

    public void FirearmHit(NetworkHitter hitter, WeaponInventoryItemConfig weapon, NetworkHitData hitData, float maxDistance)
    {
        // Shots from or into a safe zone end here without a word in the log; only what FindFault
        // objects to is logged as suspect.
        if (players.FindObject(hitter.NetId) is not { } shooter || townsfolk.Find(hitData.Receiver) is not { } victim
            || IsSafe(shooter.Position) || IsSafe(victim.Position))
            return;

        if (FindFault(shooter, victim, hitData, maxDistance) is { } fault)
        {
            log.Suspect(shooter, "hit", $"a hit {fault}");
            return;
        }

        // The highest amount this shot may have. With a damage of 30, a point 1.4 m above the feet
        // allows 60 and one at exactly 1.25 m allows 30, so a claim of 100 becomes 60 or 30, and a
        // claim of 0 becomes 1. Cut to a whole number, the limit has to be at least 1, since
        // Math.Clamp throws when its maximum lies below its minimum.
        var most = weapon.Weapon.Damage * (hitData.Point.Y - victim.Position.Y > HeadHeight ? HeadMultiplier : 1);
        var hit = hitData with { Amount = Math.Clamp(hitData.Amount, 1, (int)most) };
        if (victim is not WorldPlayer player)
        {
            // A shot at somebody who isn't a player is told only if StreetLife accepts it; one at
            // a player is told in any case, before the damage is done.
            if (street.TryStrike(hit))
                chronicle.Tell(new(shooter.Holder, Verb.Shot, "somebody"));
            return;
        }

        chronicle.Tell(new(shooter.Holder, Verb.Shot, "player", With: player.Holder));
        bodies.Hurt(player, hit);
        foreach (var effect in weapon.Weapon.HitEffectAssets)
        {
            if (effect.GetData() is ShockEffectData shock)
                effects.Shock(player, shock);
        }
    }

    private static bool IsSafe(Vector3 place) => SafeZones.Config.Contains(place);

    /// <summary>
    /// Returns null for a believable hit, else the words that complete the log entry.
    /// </summary>
    private string? FindFault(WorldPlayer shooter, Person victim, NetworkHitData hit, float maxDistance)
    {
        if (victim == shooter)
            return "on themselves";
        // A victim who stands still gets 3 m. One in a vehicle at 20 m/s gets 3 + 20 * 0.5 = 13 m,
        // as they may have moved on since the shooter saw them.
        var tolerance = PointTolerance + SpeedOf(victim) * NewsSeconds;
        // Written as a negation so that a point with NaN in it fails too: every comparison with
        // NaN is false.
        if (!(Vector3.Distance(hit.Point, victim.Position + Vector3.UnitY) <= tolerance))
            return "beside the body";
        // The tolerance is granted only to the victim's place. The point itself must lie within
        // maxDistance of the shooter.
        if (shooter.CheckReach(victim, maxDistance + tolerance) is not null || Vector3.Distance(shooter.Position, hit.Point) > maxDistance)
            return "out of range";
        return contact.IsFree(shooter, hit.Point) ? null : "through a house";
    }

    /// <summary>In m/s, of the vehicle in which they sit. Nobody on foot gets far meanwhile.</summary>
    private float SpeedOf(Person victim) => vehicles.Find(victim.Get<SyncDataFromServer>().VehicleNetId)?.Velocity.Length() ?? 0;

    private void Strike(WorldPlayer attacker, NetworkHitData hitData)
    {
        if (townsfolk.Find(hitData.Receiver) is not { } victim || victim == attacker || !MayHit(attacker, victim))
            return;

        // Noted before the outcome is known, so a blow that StreetLife turns down also starts the
        // wait.
        _lastHits[(attacker, victim.Object!.NetId)] = time.RealTime;
        var place = victim.Position;
        var way = attacker.Position - place;
        // The direction leads from the victim to whoever struck, and Knockdowns turns it round for
        // the push. If both stand on the same spot it is UnitZ, because normalizing a zero vector
        // gives NaN.
        var hit = new NetworkHitData(attacker.Object!.NetId, victim.Object!.NetId, EHitAction.Damage, EHitType.Melee, _blows.Damage,
            place + Vector3.UnitY, way == Vector3.Zero ? Vector3.UnitZ : Vector3.Normalize(way));
        if (victim is not WorldPlayer player)
        {
            // Struck is raised only for those who aren't players, and only when the blow was
            // accepted.
            if (street.TryStrike(hit))
                Struck?.Invoke(attacker);
            return;
        }

        bodies.Hurt(player, hit);
        effects.Flinch(player, hit.Direction);
    }

    /// <summary>
    /// A pair without an entry counts as having met at negative infinity, so the first blow never
    /// waits. After one at 10.0 the next may land from 10.5 on. The contact check returns null when
    /// nothing stands in the way.
    /// </summary>
    private bool MayHit(WorldPlayer attacker, Person victim) => attacker.Get<PossibilitySyncData>().HasPossibility(EPossibility.MeleeCombat)
        && attacker.Get<SyncDataFromServer>().VehicleNetId == 0 // nobody boxes from a seat, or passengers would knock out their driver
        && !IsSafe(attacker.Position) && !IsSafe(victim.Position)
        && time.RealTime >= _lastHits.GetValueOrDefault((attacker, victim.Object!.NetId), double.NegativeInfinity) + MinHitInterval
        && contact.Check(attacker, victim, Reach) is null;
}
