using System.Globalization;

namespace Quillon.Desktop;

/// <summary>
/// A driver in software compiles its programs with a library whose code takes 50 MB of memory. Nobody needs it while pictures
/// are drawn, and should a program be missing, it is read from its file again.
/// </summary>
internal static class DriverCompiler
{
    private const string Name = "libLLVM";
    private const string Maps = "/proc/self/maps";

    private static readonly Lazy<(nint Start, int Size)[]> Code = new(static () => File.Exists(Maps) ? [.. FindCode(File.ReadLines(Maps))] : []);

    /// <summary>From any thread, also while it compiles.</summary>
    public static void GiveBack()
    {
        foreach (var (start, size) in Code.Value)
            NativeHeap.GiveBack(start, size);
    }

    /// <summary>Only what runs is never written to, and equals its file.</summary>
    /// <param name="maps">Lines such as "7fe0a000-7fe0b000 r-xp 00001000 08:01 42 /usr/lib/libLLVM.so".</param>
    internal static IEnumerable<(nint Start, int Size)> FindCode(IEnumerable<string> maps)
    {
        foreach (var line in maps)
        {
            if (!line.Contains(" r-xp ") || !line.Contains(Name))
                continue;
            var (dash, end) = (line.IndexOf('-'), line.IndexOf(' '));
            var start = nint.Parse(line.AsSpan(0, dash), NumberStyles.HexNumber);
            yield return (start, (int)(nint.Parse(line.AsSpan(dash + 1, end - dash - 1), NumberStyles.HexNumber) - start));
        }
    }
}
