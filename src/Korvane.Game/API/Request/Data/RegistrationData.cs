/*
 * Holds the fields of a registration request. The last three properties leave the JSON altogether
 * when they are null, so a request made without them has no such keys.
 */
using System.Text.Json.Serialization;

namespace Korvane.Game.API.Request.Data;

public record struct RegistrationData
{
    public string? Email { get; set; }
    public string? Login { get; set; }
    public string? Password { get; set; }
    public string? PasswordConfirmation { get; set; }
    public string? PhoneModel { get; set; }
    public string? Country { get; set; }
    public string? HashKey { get; set; }
    /// <summary>
    /// Only null drops the key; an empty string is still written. The two properties below follow
    /// the same rule.
    /// </summary>
    [JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingNull)] public string? ChallengeId { get; set; }
    [JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingNull)] public string? Nonce { get; set; }
    [JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingNull)] public string? DeviceFingerprint { get; set; }
}
