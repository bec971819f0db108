using Korvane.LocalWorld.Players;

namespace Korvane.LocalWorld.Console;

/// <summary>
/// What can be typed into the world's terminal, or by a head admin into the game's console: one word for each thing that
/// the world can do to its people.
/// </summary>
public sealed class ConsoleWords
{
    private readonly SortedDictionary<string, (string Usage, Action<ConsoleCall> Run)> _words = [];

    public ConsoleWords(WorldPlayers players)
    {
        Players = players;
        Add("help", "help: lists all words", call => call.Reply = string.Join('\n', _words.Values.Select(static word => word.Usage)));
    }

    internal WorldPlayers Players { get; }

    /// <param name="usage">Begins with the word: "money 1000: fills the purse".</param>
    public void Add(string word, string usage, Action<ConsoleCall> run) => _words.Add(word, (usage, run));

    /// <summary>Null stands for the terminal. The answer is what the caller reads.</summary>
    public string Run(string line, WorldPlayer? caller = null)
    {
        var parts = line.Split(' ', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
        if (parts.Length == 0 || !_words.TryGetValue(parts[0].ToLowerInvariant(), out var word))
            return "There is no such word. Try: help";

        var call = new ConsoleCall(this, caller, parts[1..]);
        try
        {
            word.Run(call);
            return call.Reply;
        }
        catch (ConsoleException e)
        {
            return $"{e.Message}. Try: {word.Usage}";
        }
    }
}
