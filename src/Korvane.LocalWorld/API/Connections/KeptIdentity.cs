/*
 * Reads the world's key from the data folder or, where that fails, creates a new one and tries to
 * store it for the next start. Neither failure stops the start.
 */
using System.Security.Cryptography;
using Quillon;
using Quillon.Network;
using Quillon.Storage;

namespace Korvane.LocalWorld.API.Connections;

/// <summary>The world is the same one after each start, and can prove it. Its key never leaves the data folder.</summary>
internal static class KeptIdentity
{
    public static ServerIdentity Of(Host host)
    {
        var file = Path.Combine(host.Options.DataFolder, "identity.key");
        try
        {
            // A missing file, as on a first start, goes on to the creation below without a
            // warning.
            if (File.Exists(file))
                return ServerIdentity.Import(PatientFile.ReadAllBytes(file));
        }
        catch (Exception e) when (e is CryptographicException or IOException or UnauthorizedAccessException)
        {
            host.Log.Warning($"The world's identity in {file} is unreadable. Those who know the world will be warned of a new one", e);
        }

        var identity = ServerIdentity.Create();
        try
        {
            // This also replaces a file that could not be read, so the old identity is gone once
            // the write succeeds.
            AtomicFile.Write(file, identity.ExportPrivateKey(), ownerOnly: true);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            host.Log.Warning($"The world's identity could not be saved to {file}, and ends with this run", e);
        }

        return identity;
    }
}
