using Korvane.Game.Core.Money;
using Korvane.LocalWorld.Infrastructure.Storage;

namespace Korvane.LocalWorld.Infrastructure.Notices;

/// <summary>Why something can't be done. Where there is none, it can.</summary>
/// <param name="Key">The text that the player reads.</param>
/// <param name="Result">For the reply. Beware: a failure closes shops that are lists, and the client adds a text of its own.</param>
public sealed record Refusal(string Key, EResult Result = EResult.Canceled, params string[] Parameters)
{
    /// <summary>Another text for some readers, such as whoever finds what somebody else may not give. Null, or null for a reader, where the key stands.</summary>
    public Func<Holder, string?>? KeyFor { get; init; }
}
