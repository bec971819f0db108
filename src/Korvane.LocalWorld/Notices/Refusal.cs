using Korvane.Game.Core.Money;
using Korvane.Game.UI.Notification;

namespace Korvane.LocalWorld.Notices;

/// <summary>Why something can't be done. Where there is none, it can.</summary>
/// <param name="Key">The text that the player reads.</param>
/// <param name="Result">For the reply. Beware: a failure closes shops that are lists, and the client adds a text of its own.</param>
public sealed record Refusal(string Key, EResult Result = EResult.Canceled, params string[] Parameters);

public static class RefusalExtensions
{
    /// <summary>Where money is missing, the player reads in which balance.</summary>
    public static Refusal? Naming(this Refusal? refusal, EBalanceType balance) =>
        refusal?.Result == EResult.NotEnoughMoney ? refusal with { Key = NotEnoughMoneyNotifications.KeyOf(balance) } : refusal;
}
