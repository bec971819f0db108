/*
 * Runs one Extra through a fist fight, driven from outside by a call to Update each frame. Update
 * counts down the timers and then does one thing: lie, reel, wait, run, scold or hit. Blows they
 * deal go out through the land callback, while blows they get come in through Take, which lowers
 * the health and raises Fallen when it runs out. LeaveAsync ends the fight and sends the Extra
 * home, as does Dispose.
 */
using System.Numerics;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Core.Player.States;
using Korvane.LocalWorld.Infrastructure.Players;
using Quillon.Maths;
using Quillon.Physics.Navigation;
using Quillon.Tasks;

namespace Korvane.LocalWorld.Inhabitants.Extras;

/// <summary>Somebody who lives here and fights with the fists: runs to an opponent, hits, falls, and gets up again.</summary>
internal sealed class Fighter : IDisposable
{
    private const int Toughness = 30, Strength = 4;
    private const float Reach = 1.15f, BesideCar = 5, RunSpeed = 4.2f, TurnSpeed = 420; // metres; metres and degrees a second
    private const float BlowSeconds = 1.25f, ReelSeconds = 0.7f, DownSeconds = 9, GetUpSeconds = 2.2f, LookSeconds = 0.6f, GestureSeconds = 3;

    private readonly Errands _errands;
    private readonly Extra _extra;
    private readonly NavigationPath _path = new();
    private Vector3 _corner;
    /// <summary>
    /// With hits of 4, the seventh leaves 2 and the eighth fells them.
    /// </summary>
    private int _health = Toughness;
    /// <summary>
    /// Seconds left, over at zero or below. All start at zero, so the first run looks for a way and
    /// the first blow comes without delay.
    /// </summary>
    private float _toLook, _toBlow, _reeling, _down;

    /// <summary>
    /// Take replaces the handler that Mishaps had set. That also ends the blows from cars there,
    /// since Mishaps deals these only while its own handler is in place.
    /// </summary>
    public Fighter(Errands errands, Vector3 place)
    {
        (_errands, _extra) = (errands, errands.Call(errands.OnGround(place)));
        ((Resident)_extra.Person).Struck = Take;
    }

    /// <summary>Down, by a blow of the one with this network id.</summary>
    public event Action<Fighter, uint>? Fallen;

    public Extra Extra => _extra;

    /// <summary>Whom they go for at the moment.</summary>
    public Person? Opponent { get; set; }

    public Person Person => _extra.Person;
    public Vector3 Position => _extra.Body.Position;
    public bool IsUp => _down <= 0;

    /// <param name="opponent">Null when there is nobody to fight.</param>
    /// <param name="land">Called for each blow that reaches them.</param>
    public void Update(float delta, Person? opponent, Action<Person, NetworkHitData> land)
    {
        if (_down > 0)
        {
            GetUp(delta);
            return;
        }

        // Comes before the check for reeling, so a car pushes them aside even while they can't
        // act.
        _extra.Body.MoveTo(_errands.BesideCars(Position, RunSpeed * delta), _extra.Body.Heading);
        (_toBlow, _reeling) = (_toBlow - delta, _reeling - delta);
        if (_reeling > 0)
            return;

        if (opponent is null)
        {
            _extra.Body.ShowDoing("idle_arms_crossed");
            return;
        }

        // Height is left out, so a kerb or slope between the two doesn't put the opponent out of
        // reach.
        var way = (opponent.Position - Position) with { Y = 0 };
        var isInCar = opponent.Get<SyncDataFromServer>().VehicleNetId != 0;
        if (way.Length() > (isInCar ? BesideCar : Reach))
        {
            Run(delta, opponent.Position, way.Length());
            return;
        }

        Turn(way, delta);
        if (isInCar)
        {
            _extra.Body.ShowDoing("scold"); // until they get out
            return;
        }

        if (_toBlow > 0)
            return;

        _toBlow = BlowSeconds;
        _extra.Body.ShowBlow();
        // The direction points from the opponent back to the fighter. On the very same spot there
        // is none, and normalizing would give NaN, hence the fixed one.
        land(opponent, new NetworkHitData(_extra.NetId, opponent.Object!.NetId, EHitAction.Damage, EHitType.Melee, Strength,
            opponent.Position + Vector3.UnitY, way == Vector3.Zero ? Vector3.UnitZ : -Vector3.Normalize(way)));
    }

    /// <summary>Also from those of their own kind.</summary>
    public void Take(NetworkHitData hit)
    {
        // Holds until they stand again, so nobody falls twice in one go or loses health while
        // getting up.
        if (_down > 0)
            return;

        _extra.Body.ShowHit(hit);
        _health -= hit.Amount;
        _extra.Body.Show(_health > 0 ? EAnimationState.Flinch : EAnimationState.Ragdoll);
        _reeling = ReelSeconds;
        if (_health > 0)
            return;

        // 11.2 seconds in all, set before Fallen is raised, so its handlers already find IsUp
        // false.
        _down = DownSeconds + GetUpSeconds;
        Fallen?.Invoke(this, hit.Instigator);
    }

    /// <summary>The fight is over: a last gesture, then home.</summary>
    public async Task LeaveAsync(bool hasWon, FrameTasks tasks)
    {
        using (_extra)
        {
            ((Resident)_extra.Person).Struck = null;
            _extra.Body.ShowDoing(hasWon ? "clap" : "facepalm");
            await tasks.Delay(GestureSeconds);
            // FindWayTo leads from down the street to here, so reversed it leads away. At 1.4 a
            // winner is slow enough to stop for a player on the way; at 3 a loser isn't.
            await _extra.GoAsync(_errands.FindWayTo(Position).Reverse(), hasWon ? 1.4f : 3, CancellationToken.None);
        }
    }

    public void Dispose() => _extra.Dispose();

    private void Run(float delta, Vector3 goal, float metres)
    {
        // A new way is looked for only every 0.6 seconds of running, and the corner is kept in
        // between.
        if ((_toLook -= delta) <= 0)
            (_toLook, _corner) = (LookSeconds, _errands.FindCorner(Position, goal, _path));
        // Within 3.45 metres they run straight at the opponent.
        var next = (metres < Reach * 3 ? goal : _corner) with { Y = Position.Y };
        var way = (next - Position) with { Y = 0 };
        if (way.Length() < 0.2f)
        {
            // The corner is reached, so the next frame finds a new one instead of waiting out the
            // time.
            _toLook = 0;
            return;
        }

        var heading = Turn(way, delta);
        // The step ends about 1.03 metres from the opponent, just inside Reach: from 1.235 metres
        // away it is 0.2 at most.
        var step = Smooth.MoveTowards(Position, next, Math.Min(RunSpeed * delta, Math.Max(metres - Reach * 0.9f, 0)));
        _extra.Body.MoveTo(_errands.OnGround(step), heading);
        _extra.Body.ShowWalking(heading, RunSpeed);
    }

    /// <summary>
    /// Turns on the spot by one frame's share, and returns the new heading for the step that
    /// follows.
    /// </summary>
    private float Turn(Vector3 way, float delta)
    {
        var heading = Smooth.MoveTowardsAngle(_extra.Body.Heading, float.RadiansToDegrees(MathF.Atan2(way.X, way.Z)), TurnSpeed * delta);
        _extra.Body.MoveTo(Position, heading);
        return heading;
    }

    private void GetUp(float delta)
    {
        _down -= delta;
        // True once for each fall: with 2.2 seconds left the health is filled up, which keeps
        // StandUp from being shown again while the rest runs out.
        if (_down <= GetUpSeconds && _health <= 0)
        {
            _health = Toughness;
            _extra.Body.Show(EAnimationState.StandUp);
        }
    }
}
