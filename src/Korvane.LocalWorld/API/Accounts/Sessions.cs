using System.Security.Cryptography;

namespace Korvane.LocalWorld.API.Accounts;

/// <summary>Who is logged in. Tokens end with the world; the game logs in again by itself.</summary>
internal sealed class Sessions
{
    private readonly Dictionary<string, uint> _accounts = [];
    private readonly HashSet<string> _owners = [];

    public string Open(uint accountId)
    {
        var token = RandomNumberGenerator.GetHexString(64, lowercase: true);
        _accounts.Add(token, accountId);
        return token;
    }

    /// <summary>0 when the token is not in force.</summary>
    public uint Find(string token) => _accounts.GetValueOrDefault(token);

    /// <summary>Whoever holds the token has shown that this world is theirs.</summary>
    public void Crown(string token) => _owners.Add(token);

    public bool IsOwner(string token) => _owners.Contains(token) && _accounts.ContainsKey(token);

    public void Close(string token)
    {
        _accounts.Remove(token);
        _owners.Remove(token);
    }

    public void CloseAll(uint accountId)
    {
        foreach (var (token, account) in _accounts)
        {
            if (account == accountId)
                Close(token);
        }
    }
}
