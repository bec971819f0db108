namespace Korvane.Game.Infrastructure.Account;

/// <summary>What an automatic login needs. Only the system's credential store keeps it.</summary>
public sealed record CredentialsData(string Login, string Email, string Password)
{
    // The generated text would spell out the password in any log that shows the record.
    public override string ToString() => $"credentials of {Login}";
}
