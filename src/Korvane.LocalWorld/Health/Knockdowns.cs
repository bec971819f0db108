/*
 * Keeps track of who lies knocked out and how they get up again. The situation _lying decides:
 * beginning it runs LieDown and ending it runs GetUp, which set the synced flag, the health and
 * the waiting time. KnockOut begins it for players whose health is exhausted, and Collapse for
 * others. It ends through Revive, whether by a helper, the ambulance, the jail or the player
 * passing out. What must outlast a departure, the waiting time and the room, is kept in the
 * player's State, the rest in a Knockdown per visit.
 */
using System.Numerics;
using Korvane.Content.Triggers;
using Korvane.Game.Core.Money;
using Korvane.Game.Core.Player.Actions.Death;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Core.Teleport;
using Korvane.Game.Infrastructure.Dimension;
using Korvane.Game.Infrastructure.Interiors;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.LocalWorld.Demorgan;
using Korvane.LocalWorld.Infrastructure.Chronicles;
using Korvane.LocalWorld.Infrastructure.City;
using Korvane.LocalWorld.Infrastructure.Goods;
using Korvane.LocalWorld.Infrastructure.Notices;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Infrastructure.Possibilities;
using Korvane.LocalWorld.Infrastructure.Storage;
using Korvane.LocalWorld.Inhabitants;
using Korvane.LocalWorld.PlayerSpawn;
using Korvane.LocalWorld.Premium;
using Korvane.Plan;
using Quillon.Maths;
using Quillon.Network;
using Quillon.Scopes;
using Quillon.Tasks;

namespace Korvane.LocalWorld.Health;

/// <summary>Whoever is knocked out lies there until somebody helps, an ambulance comes, or they give up and wake in hospital.</summary>
public sealed class Knockdowns : IScopeStart, INetworkDeathProviderCommands, INetworkDeathProviderRequests
{
    private const float PushPerHit = 120, PushAside = 180; // newton seconds
    private const float Beside = 1; // metres

    private readonly WorldPlayers _players;
    private readonly Townsfolk _townsfolk;
    private readonly Bodies _bodies;
    private readonly Situations _situations;
    private readonly Purses _purses;
    private readonly Deals _deals;
    private readonly Perks _perks;
    private readonly Travels _travels;
    private readonly Jail _jail;
    private readonly Ambulance _ambulance;
    private readonly FrameTasks _tasks;
    private readonly WorldTime _time;
    /// <summary>
    /// The one object by which Situations knows this state; beginning, ending and asking all need
    /// this same instance.
    /// </summary>
    private readonly Situation _lying;
    private readonly DeathConfig _config = Hospitals.Config;

    public Knockdowns(WorldPlayers players, Townsfolk townsfolk, Bodies bodies, Situations situations, Purses purses, Deals deals, Perks perks, Travels travels,
        Jail jail, SpawnPlaces places, Ambulance ambulance, FrameTasks tasks, WorldTime time)
    {
        (_players, _townsfolk, _bodies, _situations, _purses, _deals) = (players, townsfolk, bodies, situations, purses, deals);
        (_perks, _travels, _jail, _ambulance, _tasks, _time) = (perks, travels, jail, ambulance, tasks, time);
        _lying = situations.Add(new("knocked out", "_lyingThere") { Forbids = _config.BlockedPossibilities, IsKept = true, Began = LieDown, Ended = GetUp });
        places.AddAwaited(player => situations.Awaits(player, _lying));
    }

    public void OnScopeStart()
    {
        _bodies.Exhausted += KnockOut;
        _players.Spawning += player =>
        {
            // The situation already holds for them, so LieDown is called directly and not through
            // Begin.
            if (IsLying(player))
                LieDown(player); // everybody sees them lie from the first moment on
        };
        _jail.Locking += player => Revive(player, isCarriedOff: true); // no ambulance comes into a cell
        _players.Leaving += static player =>
        {
            // Calls off an ambulance that may be on its way to somebody who is no longer there.
            player.Visit<Knockdown>().Needed.Cancel();
            player.State.Get<Fallen>().Remember(player);
        };
        _players.Entered += player =>
        {
            // Who lay in the street has no room remembered, so the pattern fails and they aren't
            // moved.
            if (IsLying(player) && player.State.Get<Fallen>() is { Room: { } room, Place: var place })
                _tasks.Detach(ReturnAsync(player, room, place));
        };
    }

    public bool IsLying(Person who) => _situations.Has(who, _lying);

    public void KnockOut(WorldPlayer player, NetworkHitData hit)
    {
        // Prisoners don't lie down. They get the health of a knockdown and stay on their feet.
        if (_jail.Holds(player))
            _bodies.SetHealth(player, _config.HealthInKnockdown);
        // Begin returns null when it has worked; anything else is a refusal, and then the client
        // is told nothing.
        if (IsLying(player) || _jail.Holds(player) || _situations.Begin(player, _lying) is not null)
            return;

        var instigator = _townsfolk.Find(hit.Instigator)?.OrderedId ?? 0;
        var push = hit.HitType == EHitType.Firearm ? hit.Direction : -hit.Direction; // a shot tells its own way, a blow where it came from
        // A blow from the east has the direction (1, 0, 0) and pushes with (-120, 0, 0). Somebody
        // lying within a metre adds 180 away from them. The seconds are worked out just as in
        // LieDown, so the client counts down from the same number.
        player.Get<NetworkDeathProvider>().Server.TargetKnockdown(
            push * PushPerHit + FindWayAside(player) * PushAside, instigator, SecondsToPassOut(player), hit.HitType);
    }

    /// <summary>Or they would come to lie inside somebody else; nothing while they have the ground for themselves.</summary>
    private Vector3 FindWayAside(WorldPlayer player)
    {
        if (_townsfolk.Near(player, Beside).FirstOrDefault(static other => other.Get<SyncDataFromServer>().IsKnocked) is not { } lying)
            return Vector3.Zero;

        // Height is left out so that the push stays level. Within 10 cm the way is too short to
        // tell a side, so the player's own right serves instead.
        var way = (player.Position - lying.Position) with { Y = 0 };
        return way.Length() > 0.1f ? Vector3.Normalize(way) : player.Object!.Transform.Right;
    }

    /// <summary>
    /// Fractions are cut off: 125.9 becomes 125.
    /// </summary>
    private int SecondsToPassOut(Person who) => (int)(_config.TimeToPassOut * _perks.Of(who.Holder).KnockdownTime);

    /// <summary>For those who live here.</summary>
    public void Collapse(Person who) => _situations.Begin(who, _lying);

    /// <summary>They get up where they lie.</summary>
    /// <param name="isCarriedOff">They are on their feet at once, since they are moved elsewhere.</param>
    public void Revive(Person who, bool isCarriedOff = false)
    {
        // Has to be set before the situation ends, because GetUp reads it to tell the client how
        // they rise.
        who.Visit<Knockdown>().IsCarriedOff = isCarriedOff;
        _situations.End(who, _lying);
    }

    public void CmdRequestLeftTime(NetworkDeathProvider provider, ClientConnection sender)
    {
        if (IsLying(sender.Player()))
            provider.Server.TargetSetLeftTime(SecondsLeft(sender.Player()));
    }

    public void SetLeftTime(NetworkDeathProvider provider, int time)
    {
        if (_players.FindObject(provider.NetId) is not { } player || !IsLying(player))
            return;

        // The time is in seconds from now. The world's record and the client's countdown change
        // together, since CmdPassedOut goes by the record.
        WaitOf(player).EndsAt = _time.Now + time;
        provider.Server.TargetSetLeftTime(time);
    }

    public void CmdCallAmbulance(NetworkDeathProvider provider, ClientConnection sender)
    {
        var (player, knockdown) = (sender.Player(), sender.Player().Visit<Knockdown>());
        // One call per knockdown: HasCalled stays set until GetUp resets it.
        if (!IsLying(player) || knockdown.HasCalled)
            return;

        knockdown.HasCalled = true;
        // Added to what is left, not put in its place: with 40 seconds left and 60 extra, the
        // player has 100.
        WaitOf(player).EndsAt += _config.AmbulanceCallExtraTime;
        provider.Server.TargetSetLeftTime(SecondsLeft(player));
        // The token belongs to this knockdown only. It is cancelled when they leave or get up,
        // also when Treat itself gets them up, so whatever SendAsync does after that callback
        // finds it cancelled.
        _tasks.Detach(_ambulance.SendAsync(player, _config.ReanimationDuration, () => Treat(player), knockdown.Needed.Token));
    }

    public void CmdPassedOut(NetworkDeathProvider provider, ClientConnection sender)
    {
        var player = sender.Player();
        // Allows for a client whose countdown runs up to a second ahead. SecondsLeft rounds up, so
        // 1.0 passes while 1.2 counts as 2 and is ignored.
        if (!IsLying(player) || SecondsLeft(player) > 1)
            return;

        Revive(player, isCarriedOff: true); // first, or the body would be torn along
        // Read before Send moves them, as the nearest hospital depends on where they fell.
        var hospital = _config.GetNearestHospital(player.Position);
        _travels.Send(player, _travels.FindStreet(new(hospital.Position.X, hospital.Position.Z)), yaw: Rotations.ToEuler(hospital.Rotation).Y);
        // First throws when nothing matches, so each hospital in the config needs a place of kind
        // "hospital" in the plan with exactly the same X and Z.
        var place = Places.All.First(place => place.Kind == "hospital" && place.Position == new Vector2(hospital.Position.X, hospital.Position.Z));
        // Detached, so nobody waits for the deal before travelling.
        _tasks.Detach(BillAsync(player, Hospitals.Bill, "hospital", bill => Notice.Of(ENotificationType.Log, "_hospitalBill", [new(true, $"_place_{place.Id}"), new(false, bill)])));
    }

    private async Task ReturnAsync(WorldPlayer player, InteriorData room, Vector3 place)
    {
        _travels.EnterRoom(player, room.SceneName!, room.Type, room.SpawnPosition, room.IsPreview);
        await _tasks.Until(() => !IsLying(player) || InteriorService.IsIndoors(player.Position)); // before that there is no floor
        // Asked again, because the wait also ends when they have been revived, and then they must
        // not be put back where they lay.
        if (IsLying(player))
            _travels.Put(player, place);
    }

    private void LieDown(Person who)
    {
        who.Get<SyncDataFromServer>().Server.IsKnocked = true;
        var knockdown = who.Visit<Knockdown>();
        // Those who aren't players only get the flag. IsDown keeps a second call in the same visit
        // from setting the health again.
        if (who is not WorldPlayer player || knockdown.IsDown)
            return;

        knockdown.IsDown = true;
        if (WaitOf(player) is { EndsAt: 0 } wait) // else they have left and come back
            wait.EndsAt = _time.Now + SecondsToPassOut(player);
        _bodies.SetHealth(player, _config.HealthInKnockdown);
    }

    private void GetUp(Person who)
    {
        who.Get<SyncDataFromServer>().Server.IsKnocked = false;
        if (who is not WorldPlayer player)
            return;

        var knockdown = who.Visit<Knockdown>();
        // Ends the ambulance's errand, whoever it was that helped.
        knockdown.Needed.Cancel();
        _bodies.SetHealth(player, _perks.Of(player.Holder).HospitalHealth ?? _config.HealthInHospital);
        // Must come before Reset, which clears IsCarriedOff.
        player.Get<NetworkDeathProvider>().Server.TargetOnRevive(knockdown.IsCarriedOff);
        // Zero marks the wait as over; otherwise the next LieDown would take the old time for one
        // that still runs.
        WaitOf(player).EndsAt = 0;
        knockdown.Reset();
    }

    private void Treat(WorldPlayer player)
    {
        // Not carried off: after treatment they rise where they lie.
        Revive(player);
        _tasks.Detach(BillAsync(player, Hospitals.AmbulanceBill, "ambulance", static bill => Notice.Of(ENotificationType.Log, "_ambulanceBill", [new(false, bill)])));
    }

    /// <summary>As much of it as they have, and nothing while the disk is full.</summary>
    private async Task BillAsync(WorldPlayer player, ulong amount, string what, Func<string, NotificationData> tell)
    {
        // With a bill of 500 and 200 in the purse, 200 is paid and named in the notice. If the
        // deal is refused, the notice says 0.
        var paid = _purses.PartOf(amount, player.Holder);
        var refusal = await _deals.CloseAsync(new(player.Holder, Verb.Paid, what, Money: (long)paid), _purses.Bill(player.Holder, Holder.City, paid));
        player.Notify(tell(MoneyFormatter.Format(refusal is null ? paid : 0)));
    }

    /// <summary>
    /// Rounded up and never negative: 12.3 seconds left give 13, and a time that has passed gives
    /// 0.
    /// </summary>
    private int SecondsLeft(WorldPlayer who) => (int)Math.Ceiling(Math.Max(WaitOf(who).EndsAt - _time.Now, 0));

    private static HospitalWait WaitOf(WorldPlayer who) => who.State.Get<HospitalWait>();

    private sealed class HospitalWait
    {
        /// <summary>When the player may give up, in the world's time; 0 while they stand.</summary>
        public double EndsAt { get; set; }
    }

    /// <summary>The room in which somebody lay when they left. All others begin in the street.</summary>
    private sealed class Fallen
    {
        public InteriorData? Room { get; set; } // null for the street
        public Vector3 Place { get; set; }

        public void Remember(WorldPlayer player)
        {
            // A room is kept only for somebody knocked out indoors, in an interior with a scene
            // name that isn't of type Demorgan. In all other cases it becomes null, which also
            // wipes one from an earlier departure. ReturnAsync relies on the name being there.
            Room = player.Object is not null && player.Get<SyncDataFromServer>().IsKnocked && InteriorService.IsIndoors(player.Position)
                && player.Get<NetworkCommonProvider>().CurrentInterior is { SceneName.Length: > 0, Type: not EDimensionType.Demorgan } room ? room : null;
            Place = player.Position;
        }
    }

    private sealed class Knockdown
    {
        public bool IsDown { get; set; }
        public bool HasCalled { get; set; }
        public bool IsCarriedOff { get; set; }
        public CancellationTokenSource Needed { get; private set; } = new();

        /// <summary>
        /// A cancelled source can't be used again, so the next knockdown gets a new one.
        /// </summary>
        public void Reset() => (IsDown, HasCalled, IsCarriedOff, Needed) = (false, false, false, new());
    }
}
