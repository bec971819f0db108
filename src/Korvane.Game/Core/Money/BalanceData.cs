/*
 * Holds three balances read from JSON, each nullable so that a missing field stays apart from a
 * zero.
 */
using System.Text.Json.Serialization;

namespace Korvane.Game.Core.Money;

/// <summary>A character's money as the back end sends it.</summary>
public sealed class BalanceData
{
    [JsonPropertyName("cash_balance")] public ulong? Cash { get; set; }
    [JsonPropertyName("bank_balance")] public ulong? Bank { get; set; }
    [JsonPropertyName("phone_balance")] public ulong? Phone { get; set; }

    /// <summary>
    /// A balance that was not sent counts as 0; a value outside the enum throws.
    /// </summary>
    public ulong GetBalance(EBalanceType balanceType) => balanceType switch
    {
        EBalanceType.Cash => Cash ?? 0,
        EBalanceType.Bank => Bank ?? 0,
        EBalanceType.Phone => Phone ?? 0,
        _ => throw new ArgumentOutOfRangeException(nameof(balanceType)),
    };
}
