/*
 * Shapes the answers about accounts, sign-in, registration and challenges. The status, login,
 * registration and challenge types derive from ValidationError, so one object can carry either a
 * result or the error that ApiErrorKeys turns into a localisation key. AccountResponse has no such
 * base and arrives as a list under data.
 */
using System.Text.Json.Serialization;

namespace Korvane.Game.API.Response;

public class StatusResponse : ValidationError
{
    public bool Success { get; set; }
}

public record struct AccountResponseWrapper([property: JsonPropertyName("data")] List<AccountResponse>? Accounts);

public class AccountResponse
{
    public uint Id { get; set; }
    public string? Login { get; set; }
    public string? Email { get; set; }
    public int PlayersCount { get; set; }
    public bool IsOnline { get; set; }
    /// <summary>
    /// Travels as dp, a name that cannot be derived from the property, so the attribute has to
    /// stay.
    /// </summary>
    [JsonPropertyName("dp")] public long HardCurrency { get; set; }
    public bool IsPremium { get; set; }
    public DateTime? PremiumSince { get; set; }
    public int? PremiumStreakDays { get; set; }
}

public class LoginResponse : ValidationError
{
    /// <summary>
    /// Can be null, for example when the answer holds an error, so check it before use.
    /// </summary>
    public string? AccessToken { get; set; }
    public string? TokenType { get; set; }
    public int ExpiresIn { get; set; }
}

public class RegistrationResponse : ValidationError
{
    public string? AccessToken { get; set; }
    public string? TokenType { get; set; }
    public int ExpiresIn { get; set; }
}

public class PowChallengeResponse : ValidationError
{
    public string? ChallengeId { get; set; }
    public string? Seed { get; set; }
    public int Difficulty { get; set; }
    public int ExpiresIn { get; set; }
}
