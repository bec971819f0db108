/*
 * Encrypts with AES-GCM and lays the result out as nonce, tag, then content, which Open takes
 * apart in the same order. The name isn't stored; it only enters the tag, so Open must get the
 * same one.
 */
using System.Security.Cryptography;
using System.Text;

namespace Quillon.Storage;

/// <summary>Encrypted under a name: what was closed as one thing doesn't open as another.</summary>
internal static class SealedBytes
{
    public const int KeySize = 32;

    private const int NonceSize = 12, TagSize = 16;

    public static byte[] Close(byte[] key, string name, ReadOnlySpan<byte> content)
    {
        var bytes = new byte[NonceSize + TagSize + content.Length];
        // A nonce must not come twice under one key, so each call draws a new one. It needs no
        // secrecy and travels in front.
        RandomNumberGenerator.Fill(bytes.AsSpan(0, NonceSize));
        using var cipher = new AesGcm(key, TagSize);
        cipher.Encrypt(bytes.AsSpan(0, NonceSize), content, bytes.AsSpan(NonceSize + TagSize), bytes.AsSpan(NonceSize, TagSize), Encoding.UTF8.GetBytes(name));
        return bytes;
    }

    /// <summary>Throws a <see cref="CryptographicException"/> unless all of it fits.</summary>
    public static byte[] Open(byte[] key, string name, ReadOnlySpan<byte> bytes)
    {
        // Anything under 28 bytes would give a negative length below; exactly 28 is sealed empty
        // content.
        if (bytes.Length < NonceSize + TagSize)
            throw new CryptographicException("Nothing is sealed here");

        var content = new byte[bytes.Length - NonceSize - TagSize];
        using var cipher = new AesGcm(key, TagSize);
        cipher.Decrypt(bytes[..NonceSize], bytes[(NonceSize + TagSize)..], bytes.Slice(NonceSize, TagSize), content, Encoding.UTF8.GetBytes(name));
        return content;
    }
}
