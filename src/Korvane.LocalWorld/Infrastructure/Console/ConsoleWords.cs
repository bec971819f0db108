using Korvane.Game.Core.Admin;
using Korvane.LocalWorld.Infrastructure.Players;

namespace Korvane.LocalWorld.Infrastructure.Console;

/// <summary>
/// What can be typed into the world's terminal, and by staff into the game's console or clicked in their panel: one word
/// for each thing that the world can do to its people. Here, and nowhere else, it is decided who may.
/// </summary>
public sealed class ConsoleWords
{
    private readonly SortedDictionary<string, (string Usage, Action<ConsoleCall> Run, EAdminLevel Lowest)> _words = [];

    public ConsoleWords(WorldPlayers players)
    {
        Players = players;
        Add("help", "help: lists all words", call => call.Reply = string.Join('\n', _words.Values
            .Where(word => call.Caller is null || call.Caller.AdminLevel >= word.Lowest).Select(static word => word.Usage)), EAdminLevel.None + 1);
        Add("as", "as 2 tp home: any word, about the player of that number; only at the terminal", RunAs);
    }

    /// <summary>A word was carried out: for the record.</summary>
    public event Action<string, ConsoleCall>? Done;

    internal WorldPlayers Players { get; }

    /// <summary>Each with the lowest level of the staff that may use it.</summary>
    public IEnumerable<(string Word, EAdminLevel Lowest)> All => _words.Select(static word => (word.Key, word.Value.Lowest));

    /// <param name="usage">Begins with the word: "money 1000: fills the purse".</param>
    /// <param name="lowest">Who of the staff may use it. The terminal may use all.</param>
    public void Add(string word, string usage, Action<ConsoleCall> run, EAdminLevel lowest = EAdminLevel.HeadAdmin) => _words.Add(word, (usage, run, lowest));

    /// <summary>Null stands for the terminal. The answer is what the caller reads.</summary>
    public string Run(string line, WorldPlayer? caller = null)
    {
        TryRun(line, caller, out var reply);
        return reply;
    }

    /// <summary>When the line could not be carried out, the reply says why.</summary>
    public EAdminCommandResult TryRun(string line, WorldPlayer? caller, out string reply)
    {
        var parts = line.Split(' ', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
        return TryRun(parts.Length > 0 ? parts[0] : "", parts.Length > 0 ? parts[1..] : [], caller, subject: null, isTyped: true, out reply);
    }

    /// <summary>The same for a button: its answer doesn't tell how the word is typed.</summary>
    public EAdminCommandResult TryRun(string name, string[] arguments, WorldPlayer? caller, out string reply) =>
        TryRun(name, arguments, caller, subject: null, isTyped: false, out reply);

    private EAdminCommandResult TryRun(string name, string[] arguments, WorldPlayer? caller, WorldPlayer? subject, bool isTyped, out string reply)
    {
        reply = "There is no such word. Try: help";
        if (!_words.TryGetValue(name.ToLowerInvariant(), out var word))
            return EAdminCommandResult.Failure;

        if (caller is not null && caller.AdminLevel < word.Lowest)
        {
            reply = Refuse(caller, word.Lowest);
            return EAdminCommandResult.Failure;
        }

        var call = new ConsoleCall(this, caller, arguments, subject);
        try
        {
            word.Run(call);
            reply = call.Guess is { } guess && call.Target?.Who != guess.Holder ? $"{guess}: {call.Reply}" : call.Reply;
            Done?.Invoke(name.ToLowerInvariant(), call);
            return EAdminCommandResult.Success;
        }
        catch (ConsoleException e)
        {
            reply = e is TargetGoneException || !isTyped ? e.Message : $"{e.Message}. Try: {word.Usage}";
            return e is TargetGoneException ? EAdminCommandResult.TargetOffline : EAdminCommandResult.Failure;
        }
    }

    /// <summary>What somebody reads who may not do something.</summary>
    internal static string Refuse(WorldPlayer caller, EAdminLevel lowest) =>
        caller.AdminLevel == EAdminLevel.None ? "That is for the staff" : $"That takes level {(int)lowest}, and yours is {(int)caller.AdminLevel}";

    private void RunAs(ConsoleCall call)
    {
        if (call.Caller is not null)
            throw new ConsoleException("That is only for the terminal");

        var number = (uint)call.Whole(0);
        var subject = Players.FindNumber(number) ?? throw new TargetGoneException("There is no such player");
        TryRun(call.Text(1), call.Arguments[2..], caller: null, subject, isTyped: true, out var reply);
        call.Reply = reply;
    }
}
