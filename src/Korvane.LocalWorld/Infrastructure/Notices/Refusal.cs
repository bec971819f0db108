using Korvane.Game.Core.Money;

namespace Korvane.LocalWorld.Infrastructure.Notices;

/// <summary>Why something can't be done. Where there is none, it can.</summary>
/// <param name="Key">The text that the player reads.</param>
/// <param name="Result">For the reply. Beware: a failure closes shops that are lists, and the client adds a text of its own.</param>
public sealed record Refusal(string Key, EResult Result = EResult.Canceled, params string[] Parameters);
