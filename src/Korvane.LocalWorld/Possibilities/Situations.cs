/*
 * Holds which situations each person is in, and turns them into bans through Permissions. Begin
 * checks, records, forbids and then calls Began; End forgets the kept time and leaves the rest to
 * Stop. What is in force now lives in memory until the player leaves, while kept situations stay
 * in the player's state with their seconds left and are put back at the next spawn. Every kept
 * name must have been added by then, or the lookup throws.
 */
using Korvane.Game.Core.Player.Network;
using Korvane.LocalWorld.Notices;
using Korvane.LocalWorld.Players;
using Quillon;
using Quillon.Scopes;

namespace Korvane.LocalWorld.Possibilities;

/// <summary>Who is in which situation, and what that means for all that they could do.</summary>
public sealed class Situations(WorldPlayers players, Permissions permissions) : IScopeStart, IUpdate
{
    private readonly Dictionary<string, Situation> _known = [];
    private readonly Dictionary<Person, List<Situation>> _now = [];

    public void OnScopeStart()
    {
        players.Spawning += player => // or somebody could slip out while the city loads
        {
            foreach (var name in player.State.Get<Kept>().SecondsLeft.Keys)
                Forbid(player, _known[name]);
        };
        // Began is called directly, not through Begin: the ban already stands since the spawn, and
        // nothing is checked twice. The copy lets Began change the kept list.
        players.Entered += player =>
        {
            foreach (var name in player.State.Get<Kept>().SecondsLeft.Keys.ToArray())
                _known[name].Began?.Invoke(player);
        };
        // Stop and not End, so the kept seconds stay in the state and go on counting at the next
        // visit.
        players.Leaving += player =>
        {
            foreach (var situation in _now.GetValueOrDefault(player, []).ToArray())
                Stop(player, situation);
            _now.Remove(player);
        };
    }

    /// <summary>Once, by the feature that it belongs to.</summary>
    public Situation Add(Situation situation) => _known[situation.Name] = situation;

    /// <summary>Null when nothing forbids any of these; else what the player reads.</summary>
    public Refusal? Check(Person player, params IEnumerable<EPossibility> needs)
    {
        foreach (var need in needs)
        {
            // The first need that fails decides, and a situation's own reason comes before the
            // general one.
            if (_now.GetValueOrDefault(player, []).Find(situation => situation.Forbids.Contains(need)) is { } why)
                return new Refusal(why.WhyKey);
            if (!player.Get<PossibilitySyncData>().HasPossibility(need))
                return new Refusal("_notAllowed");
        }

        return null;
    }

    /// <param name="seconds">Of the player's time in the city.</param>
    public Refusal? Begin(Person player, Situation situation, double seconds = double.MaxValue)
    {
        if (Check(player, situation.Needs) is { } refusal)
            return refusal;
        // A group has room for one at a time. A forced newcomer pushes out an unforced one; in all
        // other cases the newcomer is refused, even if it is the same situation begun again.
        if (situation.Group is { } group && _now.GetValueOrDefault(player, []).Find(other => other.Group == group) is { } busy)
        {
            if (!situation.IsForced || busy.IsForced)
                return new Refusal(busy.WhyKey);

            End(player, busy);
        }

        if (situation.IsKept)
            KeptOf(player)[situation.Name] = seconds;
        // Must come before the next line, which relies on the list in _now that this creates.
        Forbid(player, situation);
        // Ends what can't go on: handcuffs forbid Jump, so a situation that needs Jump stops here.
        // The copy is needed because End shortens the list.
        foreach (var other in _now[player].Where(other => other != situation && other.Needs.Any(situation.Forbids.Contains)).ToArray())
            End(player, other);
        // Last, so that no Ended of those just stopped undoes what this one shows.
        situation.Began?.Invoke(player);
        return null;
    }

    public void End(Person player, Situation situation)
    {
        KeptOf(player).Remove(situation.Name);
        Stop(player, situation);
    }

    public bool Has(Person player, Situation situation) => _now.GetValueOrDefault(player, []).Contains(situation);

    public void Update(float delta)
    {
        // Time runs only for those who have entered. Both copies are needed, since End removes
        // entries on the way.
        foreach (var player in players.All.Where(static player => player.HasEntered).ToArray())
        {
            var left = player.State.Get<Kept>().SecondsLeft;
            foreach (var (name, seconds) in left.ToArray())
            {
                // With 0.5 seconds left and a delta of 0.6 the rest is -0.1, and it ends. The
                // default of double.MaxValue is too large for a delta to change, so it never runs
                // out.
                if ((left[name] = seconds - delta) <= 0)
                    End(player, _known[name]);
            }
        }
    }

    private void Forbid(Person player, Situation situation)
    {
        if (!_now.TryGetValue(player, out var now))
            _now.Add(player, now = []);
        now.Add(situation);
        permissions.Forbid(player, situation.Name, situation.Forbids);
    }

    private void Stop(Person player, Situation situation)
    {
        // Ending what isn't going on does nothing, so Ended is not called for it.
        if (!_now.GetValueOrDefault(player, []).Remove(situation))
            return;

        permissions.Allow(player, situation.Name, situation.Forbids);
        situation.Ended?.Invoke(player);
    }

    private static Dictionary<string, double> KeptOf(Person who) => (who is WorldPlayer player ? player.State.Get<Kept>() : who.Visit<Kept>()).SecondsLeft;

    private sealed class Kept
    {
        public Dictionary<string, double> SecondsLeft { get; init; } = [];
    }
}
