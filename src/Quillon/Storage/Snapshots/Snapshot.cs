using System.Reflection;
using System.Runtime.InteropServices;
using System.Security.Cryptography;
using System.Text;

namespace Quillon.Storage.Snapshots;

/// <summary>
/// Objects that took long to work out, as bytes: every field of everything that they reach, without a list of fields that
/// could fall behind. What was shared is shared again, and objects of static read-only fields stay themselves.
/// Only code with the same fields can read them, so keep them under its <see cref="Stamp"/> or a <see cref="Stamps.CodeStamp"/>.
/// </summary>
/// <param name="code">
/// Whose classes may occur, besides plain values, texts, arrays, lists, sets and dictionaries. Bytes can't name any other.
/// </param>
public sealed class Snapshot(params IReadOnlyList<Assembly> code)
{
    public IReadOnlyList<Assembly> Code => code;

    /// <summary>Changes with every change of the code.</summary>
    public string Stamp => field ??= Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(
        $"{Environment.Version.Major} {RuntimeInformation.ProcessArchitecture} {string.Concat(code.Select(static part => part.ManifestModule.ModuleVersionId))}")), 0, 12);

    private readonly Kinds _kinds = new(code);
    private readonly ConstantObjects _constants = new(code);

    /// <param name="shared">Objects that the reader has as well and names in the same order. They are referred to, not written.</param>
    /// <exception cref="NotSupportedException">It reaches something that is more than data, such as a delegate.</exception>
    public void Write(Stream stream, object root, params IEnumerable<object> shared) =>
        new SnapshotWriter(stream, _kinds, _constants).WriteAll(root, shared);

    /// <exception cref="InvalidDataException">The bytes are no snapshot of that class.</exception>
    public T Read<T>(Stream stream, params IEnumerable<object> shared) where T : class
    {
        try
        {
            return (T)new SnapshotReader(stream, _kinds, _constants).ReadAll(shared);
        }
        catch (Exception e) when (e is EndOfStreamException or InvalidCastException or ArgumentException or IndexOutOfRangeException
            or NotSupportedException or TypeLoadException or OverflowException)
        {
            throw new InvalidDataException($"The bytes are no snapshot of {typeof(T).Name}", e);
        }
    }
}
