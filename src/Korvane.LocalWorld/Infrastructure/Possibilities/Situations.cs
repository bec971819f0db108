using System.Text.Json.Serialization;
using Korvane.Game.Core.Player.Network;
using Korvane.LocalWorld.Infrastructure.Notices;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Infrastructure.Storage;
using Korvane.LocalWorld.Inhabitants;
using Quillon;
using Quillon.Scopes;

namespace Korvane.LocalWorld.Infrastructure.Possibilities;

/// <summary>Who is in which situation, and what that means for all that they could do.</summary>
public sealed class Situations(WorldPlayers players, Townsfolk townsfolk, Permissions permissions, WorldState state) : IScopeStart, IUpdate
{
    private readonly Dictionary<string, Situation> _known = [];
    private readonly Dictionary<Person, List<Term>> _now = [];
    private readonly List<(Person Who, Situation What)> _over = [];

    public void OnScopeStart()
    {
        players.Spawning += player => // or somebody could slip out while the city loads
        {
            foreach (var term in player.State.Get<Kept>().Terms)
            {
                if (_known.TryGetValue(term.Name, out var situation))
                    Enter(player, situation, term);
            }
        };
        players.Entered += player =>
        {
            foreach (var situation in NowOf(player).Select(static term => term.Situation).ToArray())
            {
                if (Has(player, situation)) // one may end another
                    situation.Began?.Invoke(player);
            }
        };
        players.Leaving += Leave;
        townsfolk.Leaving += Leave;
        permissions.Lost += (who, possibility) =>
        {
            foreach (var situation in NowOf(who).Select(static term => term.Situation).Where(situation => situation.Needs.Contains(possibility) && !situation.Forbids.Contains(possibility)).ToArray())
                End(who, situation);
        };
    }

    /// <summary>Once, by the feature that it belongs to.</summary>
    public Situation Add(Situation situation)
    {
        _known.Add(situation.Name, situation);
        return situation;
    }

    /// <summary>Null when nothing forbids any of these; else what the player reads.</summary>
    public Refusal? Check(Person who, params IEnumerable<EPossibility> needs)
    {
        foreach (var need in needs)
        {
            foreach (var term in NowOf(who))
            {
                if (term.Situation.Forbids.Contains(need))
                    return new Refusal(term.Situation.WhyKey);
            }

            // Inhabitants have no permissions, but live here like everybody.
            if (who.Object is null || who is WorldPlayer && !who.Get<PossibilitySyncData>().HasPossibility(need))
                return new Refusal("_notAllowed");
        }

        return null;
    }

    /// <param name="seconds">Of the player's time in the city. Whoever is in it already gets these instead.</param>
    public Refusal? Begin(Person who, Situation situation, double seconds = double.MaxValue)
    {
        if (who.Object is null)
            return new Refusal("_notAllowed");
        if (Find(who, situation) is { } running)
        {
            running.SecondsLeft = seconds;
            situation.Began?.Invoke(who);
            return null;
        }

        if (Check(who, situation.Needs) is { } refusal)
            return refusal;
        if (situation.Group is { } group && NowOf(who).Find(other => other.Situation.Group == group)?.Situation is { } busy)
        {
            if (busy.IsForced || !(situation.IsForced || busy.MakesWay))
                return new Refusal(busy.WhyKey);

            End(who, busy);
        }

        var term = new Term { Name = situation.Name, SecondsLeft = seconds };
        if (situation.IsKept && who is WorldPlayer player)
        {
            player.State.Get<Kept>().Terms.Add(term);
            state.Keep(player.Holder); // or a killed world would set them free
        }

        Enter(who, situation, term);
        foreach (var other in NowOf(who).Select(static term => term.Situation).Where(other => other != situation && other.Needs.Any(situation.Forbids.Contains)).ToArray())
            End(who, other);
        situation.Began?.Invoke(who);
        return null;
    }

    /// <summary>Harmless for those who are not in it.</summary>
    public void End(Person who, Situation situation)
    {
        if (Find(who, situation) is not { } term)
            return;

        NowOf(who).Remove(term);
        if (who is WorldPlayer player && player.State.Get<Kept>().Terms.Remove(term))
            state.Keep(player.Holder);
        permissions.Allow(who, situation.Name, situation.Forbids);
        situation.Ended?.Invoke(who);
    }

    public bool Has(Person who, Situation situation) => Find(who, situation) is not null;

    /// <summary>Whether it was kept, and goes on as soon as they stand in the city.</summary>
    public bool Awaits(WorldPlayer who, Situation situation) => who.State.Get<Kept>().Terms.Exists(term => term.Name == situation.Name);

    /// <summary>0 for those who are not in it.</summary>
    public double SecondsLeft(Person who, Situation situation) => Find(who, situation)?.SecondsLeft ?? 0;

    /// <summary>The same of a character who may be away, for what is kept.</summary>
    public static double SecondsLeft(Records character, Situation situation) => character.Get<Kept>().Terms.Find(term => term.Name == situation.Name)?.SecondsLeft ?? 0;

    /// <summary>What somebody is in of a group; null for nothing. Of "work" it is what they work as.</summary>
    public Situation? Of(Person who, string group) => NowOf(who).Find(term => term.Situation.Group == group)?.Situation;

    public void Update(float delta)
    {
        foreach (var (who, terms) in _now)
        {
            if (who is WorldPlayer { HasEntered: false })
                continue;

            foreach (var term in terms)
            {
                if ((term.SecondsLeft -= delta) <= 0)
                    _over.Add((who, term.Situation));
            }
        }

        foreach (var (who, situation) in _over)
            End(who, situation);
        _over.Clear();
    }

    /// <summary>What is kept goes on when they come back; all else ends.</summary>
    private void Leave(Person who)
    {
        foreach (var situation in NowOf(who).Select(static term => term.Situation).Where(situation => !situation.IsKept || who is not WorldPlayer).ToArray())
            End(who, situation);
        _now.Remove(who);
        permissions.Forget(who);
    }

    private List<Term> NowOf(Person who) => _now.GetValueOrDefault(who) ?? Nothing;

    private Term? Find(Person who, Situation situation) => NowOf(who).Find(term => term.Situation == situation);

    private void Enter(Person who, Situation situation, Term term)
    {
        if (!_now.TryGetValue(who, out var now))
            _now.Add(who, now = []);
        term.Situation = situation;
        now.Add(term);
        permissions.Forbid(who, situation.Name, situation.Forbids);
    }

    private static readonly List<Term> Nothing = [];

    private sealed class Kept
    {
        public List<Term> Terms { get; init; } = [];
    }

    private sealed class Term
    {
        public string Name { get; init; } = "";
        public double SecondsLeft { get; set; }
        [JsonIgnore] public Situation Situation { get; set; } = null!; // Enter sets it
    }
}
