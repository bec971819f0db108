using System.Text.Json.Serialization;

namespace Korvane.Game.API.Response;

public record struct PremiumResponse
{
    public bool IsPremium { get; set; }
    public DateTime? PremiumSince { get; set; }
    public uint? StreakDays { get; set; }
    public DateTime? ExpiresAt { get; set; }
    [JsonPropertyName("is_active")] public bool? IsSubscriptionActive { get; set; }

    [JsonIgnore] public readonly bool HasPremium => IsPremium || IsSubscriptionActive == true;

    /// <summary>The smallest date without an end. A time without a zone is meant as local, unlike that of a rent.</summary>
    public readonly DateTime GetExpirationUtc() => ExpiresAt?.ToUniversalTime() ?? DateTime.MinValue;

    public readonly bool IsActive(DateTime nowUtc) =>
        GetExpirationUtc() is var end && end > DateTime.MinValue ? end > nowUtc : IsPremium;
}
