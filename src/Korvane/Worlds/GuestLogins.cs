using Quillon.Storage;

namespace Korvane.Worlds;

/// <summary>
/// The logins in a <see cref="GuestFolder"/>, with which somebody may go to several worlds. None hears those for another, and who
/// comes back to one is still known there.
/// </summary>
/// <param name="world">The mark of its key, or its machine and port.</param>
public sealed class GuestLogins(ICredentialStore store, string world) : ICredentialStore
{
    public string? Read(string key) => store.Read(KeyFor(key)) ?? TakeOver(key);

    public void Write(string key, string secret) => store.Write(KeyFor(key), secret);

    public void Remove(string key) => store.Remove(KeyFor(key));

    private string KeyFor(string key) => $"{key} {world}";

    /// <summary>Older games had one login for all worlds. Most players know one, so it is for the first that they join.</summary>
    private string? TakeOver(string key)
    {
        if (store.Read(key) is not { } login)
            return null;

        Write(key, login);
        if (store.Read(KeyFor(key)) == login) // there was room on the disk
            store.Remove(key);
        return login;
    }
}
