using System.Security.Cryptography;

namespace Quillon.Storage;

/// <summary>
/// Closes what shall open on this machine only: on Windows with the system's own protection, elsewhere with a key in a folder
/// apart, which stays at home when somebody gives the data away.
/// </summary>
internal sealed class MachineLock(string folder)
{
    private const string Name = "machine";

    private string KeyPath => Path.Combine(folder, "machine.key");

    public byte[] Close(byte[] content) => OperatingSystem.IsWindows()
        ? ProtectedData.Protect(content, null, DataProtectionScope.CurrentUser)
        : SealedBytes.Close(GetOrMakeKey(), Name, content);

    /// <summary>Throws a <see cref="CryptographicException"/> on any other machine.</summary>
    public byte[] Open(byte[] bytes)
    {
        if (OperatingSystem.IsWindows())
            return ProtectedData.Unprotect(bytes, null, DataProtectionScope.CurrentUser);

        return File.Exists(KeyPath)
            ? SealedBytes.Open(PatientFile.ReadAllBytes(KeyPath), Name, bytes)
            : throw new CryptographicException("This machine has no key yet");
    }

    private byte[] GetOrMakeKey()
    {
        if (!File.Exists(KeyPath) || new FileInfo(KeyPath).Length != SealedBytes.KeySize)
            AtomicFile.Write(KeyPath, RandomNumberGenerator.GetBytes(SealedBytes.KeySize), ownerOnly: true);
        return PatientFile.ReadAllBytes(KeyPath);
    }
}
