using Korvane.Game.Core.Money;

namespace Korvane.LocalWorld.Notices;

/// <summary>Why something can't be done. Where there is none, it can.</summary>
/// <param name="Key">The text that the player reads.</param>
public sealed record Refusal(string Key, EResult Result = EResult.Failure, params string[] Parameters);
