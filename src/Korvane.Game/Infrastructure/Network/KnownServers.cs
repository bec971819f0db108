using Quillon.Storage;

namespace Korvane.Game.Infrastructure.Network;

/// <summary>The keys of servers that no back end vouches for, as they were at the last visit.</summary>
public sealed class KnownServers(Preferences preferences)
{
    /// <summary>Null for one that was never visited.</summary>
    public string? Find(string address, int port) => preferences.GetText(NameOf(address, port)) is { Length: > 0 } key ? key : null;

    public void Remember(string address, int port, string key)
    {
        if (Find(address, port) == key)
            return;

        preferences.Set(NameOf(address, port), key);
        preferences.Save();
    }

    private static string NameOf(string address, int port) => $"server {address}:{port}";
}
