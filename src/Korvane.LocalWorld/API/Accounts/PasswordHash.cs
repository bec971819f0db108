using System.Security.Cryptography;

namespace Korvane.LocalWorld.API.Accounts;

/// <summary>Slow on purpose: a stolen file must not give the passwords away.</summary>
internal static class PasswordHash
{
    private const int SaltSize = 16;
    private const int HashSize = 32;

    /// <summary>Rounds, salt and hash in one text, so that old hashes stay valid when the rounds rise.</summary>
    public static string Create(string password, int rounds)
    {
        var salt = RandomNumberGenerator.GetBytes(SaltSize);
        return $"{rounds}:{Convert.ToBase64String(salt)}:{Convert.ToBase64String(Hash(password, salt, rounds))}";
    }

    public static bool Matches(string password, string stored)
    {
        var parts = stored.Split(':');
        var hash = Hash(password, Convert.FromBase64String(parts[1]), int.Parse(parts[0]));
        return CryptographicOperations.FixedTimeEquals(hash, Convert.FromBase64String(parts[2]));
    }

    private static byte[] Hash(string password, byte[] salt, int rounds) =>
        Rfc2898DeriveBytes.Pbkdf2(password, salt, rounds, HashAlgorithmName.SHA256, HashSize);
}
