/*
 * Holds the bodies of a password reset by e-mail: ask for a code, verify it, then send the new
 * password, with AttemptsLeft coming back as text, not as a number.
 */
using System.Text.Json.Serialization;

namespace Korvane.Game.API.Response;

public record struct ConfirmationCodeRequest(string? Email, string? HashKey);

public record struct VerifyConfirmCodeRequest(string? Email, string? SecretKey);

public class VerifyConfirmCodeResponse : BaseResponse
{
    public string? AttemptsLeft { get; set; }
}

public record struct ResetPasswordRequest
{
    public string? Email { get; set; }
    [JsonPropertyName("secret_key")] public string? SecretCode { get; set; }
    public string? Password { get; set; }
    public string? PasswordConfirmation { get; set; }
}
