using Korvane.Game.Core.Admin;
using Korvane.LocalWorld.Players;

namespace Korvane.LocalWorld.Console;

/// <summary>
/// What can be typed into the world's terminal, or by a head admin into the game's console: one word for each thing that
/// the world can do to its people.
/// </summary>
public sealed class ConsoleWords
{
    private readonly SortedDictionary<string, (string Usage, Action<ConsoleCall> Run, EAdminLevel Lowest)> _words = [];

    public ConsoleWords(WorldPlayers players)
    {
        Players = players;
        Add("help", "help: lists all words", call => call.Reply = string.Join('\n', _words.Values.Select(static word => word.Usage)));
    }

    internal WorldPlayers Players { get; }

    /// <param name="usage">Begins with the word: "money 1000: fills the purse".</param>
    /// <param name="lowest">Who of the staff may use it. The terminal may use all.</param>
    public void Add(string word, string usage, Action<ConsoleCall> run, EAdminLevel lowest = EAdminLevel.HeadAdmin) => _words.Add(word, (usage, run, lowest));

    /// <summary>Null stands for the terminal. The answer is what the caller reads.</summary>
    public string Run(string line, WorldPlayer? caller = null)
    {
        TryRun(line, caller, out var reply);
        return reply;
    }

    /// <summary>False when the line could not be carried out; the reply says why.</summary>
    public bool TryRun(string line, WorldPlayer? caller, out string reply)
    {
        var parts = line.Split(' ', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
        reply = "There is no such word. Try: help";
        if (parts.Length == 0 || !_words.TryGetValue(parts[0].ToLowerInvariant(), out var word))
            return false;

        if (caller is not null && caller.AdminLevel < word.Lowest)
        {
            reply = "That is for the staff";
            return false;
        }

        var call = new ConsoleCall(this, caller, parts[1..]);
        try
        {
            word.Run(call);
            reply = call.Reply;
            return true;
        }
        catch (ConsoleException e)
        {
            reply = $"{e.Message}. Try: {word.Usage}";
            return false;
        }
    }
}
