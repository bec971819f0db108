// Only a server that several worlds share asks for these.
using System.Text.Json.Serialization;

namespace Korvane.Game.API.Response;

public record struct PremiumExtendResponseWrapper(
    [property: JsonPropertyName("data")] PremiumExtendResponse Subscription);

public record struct PremiumExtendResponse
{
    public bool IsPremium { get; set; }
    [JsonPropertyName("is_active")] public bool? IsSubscriptionActive { get; set; }
    public DateTime? ExpiresAt { get; set; }
    public PremiumResponse? Premium { get; set; }

    /// <summary>
    /// A nested Premium is taken whole and the flat fields are then ignored; nothing is merged.
    /// Otherwise the flat fields fill a new one, whose PremiumSince and StreakDays stay null.
    /// </summary>
    public readonly PremiumResponse GetAccountPremium() => Premium ?? new PremiumResponse
    {
        IsPremium = IsPremium,
        ExpiresAt = ExpiresAt,
        IsSubscriptionActive = IsSubscriptionActive,
    };
}

public readonly record struct PremiumExtendResult(bool IsExtended, PremiumResponse? Premium);
