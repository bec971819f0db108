using System.Numerics;
using Korvane.Content.Fraction.Police;
using Korvane.Content.Triggers;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Infrastructure.Enums;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Infrastructure.Network.NetworkProviders.Fraction;
using Korvane.Game.Meta.Fraction.Mechanics.Convoy;
using Korvane.LocalWorld.Demorgan;
using Korvane.LocalWorld.Infrastructure.City;
using Korvane.LocalWorld.Infrastructure.Console;
using Korvane.LocalWorld.Infrastructure.Notices;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Infrastructure.Possibilities;
using Korvane.LocalWorld.Inhabitants;
using Korvane.LocalWorld.Inhabitants.Extras;
using Korvane.LocalWorld.PlayerSpawn;
using Korvane.LocalWorld.Vehicles;
using Quillon;
using Quillon.Scopes;
using Quillon.Tasks;

namespace Korvane.LocalWorld.Fraction.Police;

/// <summary>
/// Handcuffs, and those who lead somebody in them. Whoever puts them on answers for the other one: when the officer leaves,
/// falls, goes away or off duty, the prisoner is free. Whoever runs away in them keeps them and is wanted for it, and whoever breaks
/// their line comes back in them.
/// </summary>
public sealed class Custody : IScopeStart, IUpdate
{
    private const double LongestSeconds = 600, AloneSeconds = 20, AwaitedSeconds = 60; // for an officer who isn't there, or not on duty, when the prisoner is back
    private const float Lost = 60, Together = 8; // metres
    private const double LongestWay = 40, CurtainSeconds = 1.5; // to where an officer goes

    private static readonly Vector3 Beside = new(0.32f, 0, 0.48f); // as clients show it
    private static readonly EPossibility[] NeedHands =
    [
        EPossibility.Jump, EPossibility.PhoneInteraction, EPossibility.PhoneCall, EPossibility.Fishing, EPossibility.Carry,
        EPossibility.Reanimation, EPossibility.MeleeCombat, EPossibility.WeaponHandle, EPossibility.VehicleGetIn, EPossibility.VehicleGetOut,
        EPossibility.PlayActionAnimation, EPossibility.Farming, EPossibility.UseInventory, EPossibility.EnterToInterior, EPossibility.Shop,
    ];

    private readonly WorldPlayers _players;
    private readonly Situations _situations;
    private readonly StreetLife _street;
    private readonly Travels _travels;
    private readonly Seating _seating;
    private readonly Wanted _wanted;
    private readonly Jail _jail;
    private readonly ConsoleWords _words;
    private readonly FrameTasks _tasks;
    private readonly WorldTime _time;
    private readonly Clock _clock;
    private readonly Situation _cuffs, _leading;
    private readonly Dictionary<Person, Hold> _held = [];
    private readonly Dictionary<Person, Inhabitant> _extras = [];
    private readonly List<Person> _free = [], _letGo = []; // in this tick

    public Custody(WorldPlayers players, Situations situations, StreetLife street, Travels travels, Seating seating, Wanted wanted,
        Jail jail, SpawnPlaces places, ConsoleWords words, FrameTasks tasks, WorldTime time, Clock clock)
    {
        (_players, _situations, _street, _travels, _seating) = (players, situations, street, travels, seating);
        (_wanted, _jail, _words, _tasks, _time, _clock) = (wanted, jail, words, tasks, time, clock);
        _cuffs = situations.Add(new("handcuffs", "_inHandcuffs") { Forbids = NeedHands, IsKept = true, Began = Began, Ended = Ended });
        places.AddAwaited(player => situations.Awaits(player, _cuffs));
        _leading = situations.Add(new("leading somebody", "_policeHandsFull") { Forbids = [EPossibility.WeaponHandle] });
    }

    public void OnScopeStart()
    {
        _players.Leaving += who =>
        {
            if (_held.GetValueOrDefault(who) is { Officer: { } officer } hold)
            {
                if (hold.IsLed)
                    LetGo(officer);
                officer.Notify(ENotificationType.Log, "_policeGone");
            }

            _held.Remove(who);
        };
        _travels.Departing += who =>
        {
            if (LedBy(who) is not null) // else whoever they led comes along
                who.Notify(ENotificationType.Log, "_policeLetGo");
            Separate(who);
        };
        _travels.Sent += (who, goal) =>
        {
            if (_held.GetValueOrDefault(who) is { Officer: { Object: not null } officer, IsOnWay: false } && Vector3.Distance(goal, FootingOf(officer)) > Lost)
                Free(who); // such as to hospital: nobody has run
        };
        _jail.Locking += Free; // the bars hold them
        _travels.Going += (officer, way) =>
        {
            foreach (var (who, hold) in _held.Where(entry => IsWith(officer, entry.Key, entry.Value)).ToArray())
                _tasks.Detach(TakeAlongAsync(officer, who, hold, way));
        };
        _words.Add("cuffs", "cuffs on, cuffs off: hands behind the back", call =>
        {
            if (call.Text(0) == "on")
                Cuff(call.Player, null);
            else
                Free(call.Player);
        });
    }

    public bool IsCuffed(Person who) => _held.ContainsKey(who);

    /// <summary>An officer who reaches for somebody's handcuffs now has seen whether they wear any. Else a colleague was faster, and both want the same.</summary>
    public static bool HasSeen(WorldPlayer officer, Person who) => officer.HasSeen(who.Visit<LastChange>().At);

    public bool IsLed(Person who) => _held.GetValueOrDefault(who) is { IsLed: true };

    /// <summary>Somebody of the city put the handcuffs on, and the prisoner has been away since.</summary>
    public bool IsUnguarded(Person who) => _held.GetValueOrDefault(who) is { Officer: null, Awaited: 0 };

    /// <summary>Who answers for somebody in handcuffs.</summary>
    public Person? OfficerOf(Person who) => _held.GetValueOrDefault(who)?.Officer;

    /// <summary>Null while they lead nobody.</summary>
    public Person? LedBy(Person officer) => _held.FirstOrDefault(entry => entry.Value.IsLed && entry.Value.Officer == officer).Key;

    /// <summary>One who was called for an errand can be taken along too.</summary>
    public void Introduce(Extra extra) => _extras[extra.Person] = extra.Body;

    /// <summary>Where nobody can be hurt, nobody loses anything to an officer without having done something either.</summary>
    public Refusal? CheckPlace(Person who) => SafeZones.Config.Contains(who.Position) && !_wanted.IsGuilty(who) ? new("_policeSafeZone") : null;

    /// <param name="officer">Null for nobody: then they only come off in time.</param>
    public Refusal? Cuff(Person who, Person? officer)
    {
        if (who is WorldPlayer prisoner && _jail.Holds(prisoner))
            return new("_inJail");
        if (_situations.Begin(who, _cuffs, LongestSeconds) is { } refusal)
            return refusal;

        _held[who].Officer = officer;
        if (officer is not null)
            _held[who].Meet(FootingOf(who), FootingOf(officer)); // saved with the handcuffs, or after a kill nobody would know who of the two has gone
        if (who is WorldPlayer player)
            player.State.Get<CuffedBy>().Character = officer is null ? null : (officer as WorldPlayer)?.CharacterId ?? 0;
        return null;
    }

    public void Free(Person who) => _situations.End(who, _cuffs);

    public Refusal? Lead(Person officer, Person who)
    {
        if (!_held.TryGetValue(who, out var hold))
            return new("_policeCuffFirst");
        if (LedBy(officer) is { } other && other != who)
            return new("_policeHandsFull");
        if (StateOf(who).IsKnocked)
            return new("_notAllowed");

        if (hold.IsLed)
            LetGo(hold.Officer!);
        hold.Entrust(officer);
        hold.IsLed = true;
        _situations.Begin(officer, _leading);
        Show(who, new(EConvoyState.Convoyed, EStartType.Start, default, new(officer.Object!.NetId)));
        Show(officer, new(EConvoyState.Convoyer, EStartType.Start, new(who.Object!.NetId), default));
        if (who is WorldPlayer player)
            player.Get<NetworkPoliceFractionProvider>().SetInputSource(officer.Object.NetId);
        return null;
    }

    /// <summary>The other one stays in handcuffs. Harmless for those who lead nobody.</summary>
    public void LetGo(Person officer)
    {
        if (LedBy(officer) is not { } who)
            return;

        _held[who].IsLed = false;
        _situations.End(officer, _leading);
        if (officer.Object is not null)
            Show(officer, new(EConvoyState.Idle, EStartType.Stop, default, default));
        if (who.Object is null)
            return;

        Show(who, new(EConvoyState.Handcuffed, EStartType.Stop, default, default));
        if (who is WorldPlayer player)
            player.Get<NetworkPoliceFractionProvider>().RemoveInputSource();
        else
            _held[who].Body?.ShowStanding();
    }

    /// <summary>They lead nobody any more, and nobody leads them.</summary>
    private void Separate(Person who)
    {
        LetGo(who);
        if (_held.GetValueOrDefault(who) is { IsLed: true, Officer: { } officer })
            LetGo(officer);
    }

    public void Update(float delta)
    {
        foreach (var (who, hold) in _held)
        {
            if (hold.Officer is not { } officer)
            {
                if (hold.Awaited is { } awaited && (hold.Officer = FindOnDuty(awaited)) is null && (hold.Alone += delta) > AwaitedSeconds)
                    _free.Add(who);
                if (who is WorldPlayer { HasEntered: true }) // else it begins once more
                    hold.Officer?.Notify(ENotificationType.Log, "_policeBack");
                continue;
            }

            if (officer.Object is null || StateOf(officer).IsKnocked || officer is WorldPlayer player && PoliceKeeper.CheckDuty(player) is not null)
                _free.Add(who);
            else if (hold.IsLed && !IsRiding(officer))
                Take(who, hold, officer);
            else if (hold.IsLed || hold.IsOnWay || Vector3.Distance(FootingOf(who), FootingOf(officer)) <= Lost)
                hold.Meet(FootingOf(who), FootingOf(officer));
            else if ((hold.Alone += delta) > AloneSeconds && !hold.IsRunaway) // also in a car, which nobody opens in handcuffs
                Part(who, hold, officer);
            if (hold.IsLed && officer.Object is not null && (IsRiding(officer) || StateOf(who).IsKnocked))
                _letGo.Add(officer); // nobody drags a body along
        }

        foreach (var officer in _letGo)
            LetGo(officer);
        foreach (var who in _free)
            Free(who);
        _letGo.Clear();
        _free.Clear();
    }

    /// <summary>When the world has ended and begun again, nobody is on duty yet.</summary>
    private WorldPlayer? FindOnDuty(uint character) =>
        _players.FindCharacter(character) is { Object: not null } officer && PoliceKeeper.CheckDuty(officer) is null ? officer : null;

    /// <summary>Whoever of the two went away decides what comes of it.</summary>
    private void Part(Person who, Hold hold, Person officer)
    {
        if (FindGuard(who) is { } colleague)
        {
            hold.Entrust(colleague);
            hold.Alone = 0;
        }
        else if (who is not WorldPlayer player || !hold.HasRun(FootingOf(who), FootingOf(officer)))
            _free.Add(who);
        else
        {
            hold.IsRunaway = true;
            if (StateOf(who).VehicleNetId == 0) // or an officer's friends would make anybody guilty by driving them away
                _wanted.Catch(player, LawBook.Resisting);
        }
    }

    /// <summary>Another officer who sits in the same car.</summary>
    private WorldPlayer? FindGuard(Person who) => StateOf(who).VehicleNetId is not 0 and var car ? _players.All.FirstOrDefault(other => other != who
        && other.Object is not null && StateOf(other).VehicleNetId == car && PoliceKeeper.CheckDuty(other) is null) : null;

    /// <summary>From the door on, or they would pull the other one through the car.</summary>
    private bool IsRiding(Person who) => StateOf(who).VehicleNetId != 0 || (who is WorldPlayer player && _seating.TryGetRide(player, out _, out _));

    /// <summary>Before its door, for whoever is in a room: nobody has run away who waits outside.</summary>
    private static Vector3 FootingOf(Person who) => (who as WorldPlayer)?.Footing ?? who.Position;

    private static SyncDataFromServer StateOf(Person who) => who.Get<SyncDataFromServer>();

    private static void Show(Person who, ConvoyData convoy) => StateOf(who).Server.ConvoyData = convoy;

    /// <summary>A step along with the officer. Those who see the two show it by themselves, but all else asks the world where somebody is.</summary>
    private static void Take(Person who, Hold hold, Person officer)
    {
        var body = officer.Object!.Object.Transform;
        var place = body.Position + Vector3.Transform(Beside, body.Rotation);
        if (hold.Body is not { } inhabitant)
        {
            who.Object!.Object.Transform.Position = place;
            return;
        }

        inhabitant.MoveTo(place, body.Euler.Y);
        var steps = officer.Get<SyncDataFromClient>();
        if (steps.MovementDirection == Vector3.Zero)
            inhabitant.ShowStanding();
        else
            inhabitant.ShowWalking(body.Euler.Y, steps.ForwardSpeed);
    }

    /// <summary>In the officer's hand, in the same car, or just about to be taken hold of again.</summary>
    private static bool IsWith(Person officer, Person who, Hold hold) => hold.Officer == officer && (hold.IsLed
        || (hold.IsOnWay && (who is not WorldPlayer player || !Travels.HasArrived(player) || IsBeside(officer, who)))
        || (StateOf(who).VehicleNetId is not 0 and var car && car == StateOf(officer).VehicleNetId));

    private static bool IsBeside(Person officer, Person who) => Vector3.Distance(officer.Position, who.Position) < Together;

    /// <summary>Each goes alone, and where they arrive the officer takes hold again.</summary>
    private async Task TakeAlongAsync(WorldPlayer officer, Person who, Hold hold, Action<WorldPlayer> way)
    {
        var end = _time.Now + LongestWay;
        LetGo(officer);
        hold.IsOnWay = true;
        if (who is WorldPlayer player)
            way(player);
        do
        {
            await _tasks.Until(() => IsOver() || AreThere());
            await _tasks.Delay(CurtainSeconds);
        }
        while (!IsOver() && !AreThere()); // the officer has gone on

        hold.IsOnWay = false;
        if (!IsOver() && LedBy(officer) is null)
            Lead(officer, who);

        bool IsOver() => _time.Now > end || officer.Object is null || !IsCuffed(who);
        bool AreThere() => Travels.HasArrived(officer) && (who is not WorldPlayer prisoner || (Travels.HasArrived(prisoner) && IsBeside(officer, who)));
    }

    private void Began(Person who)
    {
        Separate(who); // first, since clients see one state at a time
        if (who is WorldPlayer driver && _seating.DrivenBy(driver) is not null)
            _seating.PutOut(driver); // or they would drive off in them
        var hold = _held[who] = new Hold((who as WorldPlayer)?.State.Get<CuffedBy>() ?? new());
        if (who is not WorldPlayer && _street.Detain(who.Object!.NetId) is { } street)
        {
            (hold.Body, hold.Pastime) = (street.Body, street.Hold);
            street.Hold.Ended += () => Free(who);
        }
        else
            hold.Body = _extras.GetValueOrDefault(who);

        who.Visit<LastChange>().At = _clock.WallTime;
        StateOf(who).Server.IsHandcuffed = true; // before the rest, which is shown by it
        Show(who, new(EConvoyState.Handcuffed, EStartType.Start, default, default));
        who.Notify(ENotificationType.Warning, "_policeCuffed"); // also to those who come back in them
    }

    private void Ended(Person who)
    {
        if (!_held.TryGetValue(who, out var hold))
            return;

        if (hold.IsLed)
            LetGo(hold.Officer!);
        _held.Remove(who);
        (who as WorldPlayer)?.State.Get<CuffedBy>().Character = null;
        hold.Pastime?.IsOver = true;
        who.Visit<LastChange>().At = _clock.WallTime;
        StateOf(who).Server.IsHandcuffed = false;
        Show(who, new(EConvoyState.Idle, EStartType.Stop, default, default));
        who.Notify(ENotificationType.Log, "_policeFreed");
    }

    /// <summary>When somebody's handcuffs were put on or taken off.</summary>
    private sealed class LastChange
    {
        public double At { get; set; } = double.NegativeInfinity;
    }

    internal sealed class CuffedBy
    {
        public uint? Character { get; set; }

        /// <summary>Where the two were when they were last together.</summary>
        public Vector3 Prisoner { get; set; }

        public Vector3 Officer { get; set; }

        public bool IsRunaway { get; set; }
    }
}
