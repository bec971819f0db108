using System.Globalization;
using Korvane.LocalWorld.Infrastructure.Console;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Infrastructure.Storage;

namespace Korvane.LocalWorld.Admin;

/// <summary>Somebody whom the staff have named.</summary>
/// <param name="Online">Null while they aren't in the city.</param>
public sealed record Subject(uint CharacterId, string Name, WorldPlayer? Online)
{
    public Holder Holder => Holder.Character(CharacterId);

    /// <summary>For what can't be done to somebody who isn't there. Whoever has a body is, also while their machine loads.</summary>
    public WorldPlayer Here => Online is { Object: not null } ? Online : throw new TargetGoneException($"{Name} is not in the city");
}

/// <summary>Finds whom the staff mean, and sees to it that nobody acts on somebody above them.</summary>
public sealed class Subjects(WorldPlayers players, ICharacterBook characters, Ranks ranks)
{
    /// <summary>Before the number of a character that lasts; without it, a number is the short one of somebody who is here.</summary>
    public const char CharacterSign = '#';

    /// <summary>Whom an argument names.</summary>
    public Subject Named(ConsoleCall call, int index = 0)
    {
        var text = call.Text(index);
        var found = text[0] == CharacterSign && uint.TryParse(text.AsSpan(1), CultureInfo.InvariantCulture, out var character) ? Find(character)
            : uint.TryParse(text, CultureInfo.InvariantCulture, out var number) ? players.FindNumber(number) is { } here ? Of(here) : null
            : throw new ConsoleException($"{text} is no player's number");
        if (found is null)
            throw new TargetGoneException($"Nobody has the number {text}");
        if (call.Caller is { } caller && ranks.Of(found.CharacterId) > caller.AdminLevel)
            throw new ConsoleException($"{found.Name} stands above you");

        call.Target = (found.Holder, index);
        return found;
    }

    /// <summary>By either number or part of the name. Those who are here come first.</summary>
    public Subject? Search(string query)
    {
        query = query.Trim();
        if (query.Length == 0)
            return null;

        if (query[0] == CharacterSign && uint.TryParse(query.AsSpan(1), CultureInfo.InvariantCulture, out var character))
            return Find(character);
        if (uint.TryParse(query, CultureInfo.InvariantCulture, out var number))
            return players.FindNumber(number) is { } here ? Of(here) : Find(number);

        return players.All.FirstOrDefault(player => player.Nickname.Contains(query, StringComparison.OrdinalIgnoreCase)) is { } named ? Of(named)
            : characters.Characters.FirstOrDefault(character => $"{character.FirstName} {character.LastName}".Contains(query, StringComparison.OrdinalIgnoreCase)) is { } away ? Find(away.Id)
            : null;
    }

    /// <summary>Empty for nobody.</summary>
    public string NameOf(uint characterId) => Find(characterId)?.Name ?? "";

    private Subject? Find(uint characterId) => players.FindCharacter(characterId) is { } here ? Of(here)
        : characters.Find(characterId) is { } away ? new(characterId, $"{away.FirstName} {away.LastName}".Trim(), null)
        : null;

    private static Subject Of(WorldPlayer player) => new(player.CharacterId, player.Nickname, player);
}
