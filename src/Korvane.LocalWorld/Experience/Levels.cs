/*
 * Gathers experience from a timer that runs each minute and from facts in the chronicle, and turns
 * it into levels. Both sources meet in Add, which changes the character's level and the stored
 * progress, has the state kept and renews the player's view. A fact taken back goes through Add
 * with its sign reversed, so a level can be lost again.
 */
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.LocalWorld.Infrastructure.Chronicles;
using Korvane.LocalWorld.Infrastructure.City;
using Korvane.LocalWorld.Infrastructure.Notices;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Infrastructure.Storage;
using Korvane.LocalWorld.Premium;
using Quillon.Scopes;

namespace Korvane.LocalWorld.Experience;

/// <summary>Who lives in the city learns it: by the minute, and by what they work.</summary>
public sealed class Levels(WorldPlayers players, ICharacterBook characters, WorldState state, WorldTime time, Chronicle chronicle, Perks perks) : IScopeStart
{
    private const int Whole = 5; // a fish is a fifth of an experience
    private const int ExperienceForLevel = 60;

    public void OnScopeStart()
    {
        players.Spawning += Show;
        time.Every("experience", 60, player => Add(player.Holder, Whole));
        chronicle.Told += fact => Add(fact.Who, WorthOf(fact));
        chronicle.TakenBack += fact => Add(fact.Who, -WorthOf(fact));
    }

    /// <summary>
    /// A character that isn't found, or has a level below 1, counts as level 1, so FifthsFor never
    /// gives zero and the loops in Add come to an end.
    /// </summary>
    public int Of(Holder who) => Math.Max(characters.Find(who.Id)?.Lvl ?? 1, 1);

    private static long WorthOf(Fact fact) => fact.Verb switch
    {
        Verb.Carried or Verb.Finished => fact.Count * Whole,
        Verb.Harvested or Verb.Landed => fact.Count,
        _ => 0,
    };

    private void Add(Holder who, long fifths)
    {
        if (fifths == 0 || who.Kind != HolderKind.Character || characters.Find(who.Id) is not { } character)
            return;

        var (progress, before) = (state.Of(who).Get<Experience>(), Of(who));
        var level = before;
        progress.Fifths += fifths * perks.Of(who).Experience;
        // Level 1 takes 60 * 5 = 300 fifths: 310 there become level 2 with 10 left over. One large
        // gain may pass several levels.
        for (; progress.Fifths >= FifthsFor(level); level++)
            progress.Fifths -= FifthsFor(level);
        // Going down borrows the span of the level below: -20 at level 2 become 280 at level 1. At
        // level 1 there is nothing to borrow, and the debt is dropped.
        for (; progress.Fifths < 0 && level > 1; level--)
            progress.Fifths += FifthsFor(level - 1);
        progress.Fifths = Math.Max(progress.Fifths, 0);
        character.Lvl = level;
        state.Keep(who);

        if (players.FindCharacter(who.Id) is not { Object: not null } player)
            return;

        Show(player);
        if (level > before)
            player.Notify(ENotificationType.Log, "_notificationsLevelReached", $"{level}");
    }

    private void Show(WorldPlayer player)
    {
        var level = Of(player.Holder);
        player.Get<NetworkExperienceProvider>().Server.Experience =
            new((uint)level, (uint)(player.State.Get<Experience>().Fifths / Whole), (uint)(level * ExperienceForLevel));
    }

    private static long FifthsFor(int level) => (long)level * ExperienceForLevel * Whole;

    /// <summary>Towards the next level.</summary>
    private sealed class Experience
    {
        public long Fifths { get; set; }
    }
}
