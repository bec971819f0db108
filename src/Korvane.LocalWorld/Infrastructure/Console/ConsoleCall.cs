using System.Globalization;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Infrastructure.Storage;

namespace Korvane.LocalWorld.Infrastructure.Console;

/// <summary>One typed line. Whatever is missing or wrong ends the call, and the caller reads how it is done.</summary>
public sealed class ConsoleCall(ConsoleWords words, WorldPlayer? caller, string[] arguments, WorldPlayer? subject = null)
{
    public string Reply { get; set; } = "Done";

    public string[] Arguments => arguments;

    /// <summary>Null for the terminal.</summary>
    public WorldPlayer? Caller => caller;

    /// <summary>Whom it was done to, for the record, and which argument named them; null when it was about nobody else.</summary>
    public (Holder Who, int Index)? Target { get; set; }

    /// <summary>Who the word is about: who typed it, or from the terminal whom it names, and otherwise the first who has come.</summary>
    public WorldPlayer Player => subject ?? caller ?? (Guess ??= words.Players.All.FirstOrDefault(static player => player.Object is not null)
        ?? throw new ConsoleException("Nobody is in the city yet"));

    /// <summary>Whom the terminal hasn't named, and the word was about all the same.</summary>
    public WorldPlayer? Guess { get; private set; }

    public string Text(int index) => index < arguments.Length
        ? arguments[index]
        : throw new ConsoleException("Something is missing");

    /// <summary>All from one argument on, as it was typed; empty when there is none.</summary>
    public string Rest(int index) => string.Join(' ', arguments.Skip(index));

    public float Number(int index) =>
        float.TryParse(Text(index), NumberStyles.Float, CultureInfo.InvariantCulture, out var number) && float.IsFinite(number)
            ? number
            : throw new ConsoleException($"{Text(index)} is no number");

    public int Whole(int index) => int.TryParse(Text(index), NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var number)
        ? number
        : throw new ConsoleException($"{Text(index)} is no whole number");
}

/// <summary>The line can't be carried out as it was typed.</summary>
public class ConsoleException(string message) : Exception(message);

/// <summary>Whoever it is about isn't in the city.</summary>
public sealed class TargetGoneException(string message) : ConsoleException(message);
