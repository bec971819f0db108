using System.Runtime.InteropServices;

namespace Quillon.Desktop;

/// <summary>The C library of most Linux systems keeps what drivers and compilers have freed. Elsewhere this does nothing.</summary>
public static unsafe class NativeHeap
{
    private const int TrimThreshold = -1, MapThreshold = -3;

    /// <summary>From now on large blocks go back to the system when they are freed.</summary>
    public static void Tighten()
    {
        var set = (delegate* unmanaged<int, int, int>)Find("mallopt");
        if (set is null)
            return;

        set(MapThreshold, 1 << 20);
        set(TrimThreshold, 1 << 25); // or what a software driver needs for each frame would go back after each frame
    }

    public static void GiveBack()
    {
        var trim = (delegate* unmanaged<nuint, int>)Find("malloc_trim");
        if (trim is not null)
            trim(0);
    }

    internal static nint Find(string name) =>
        OperatingSystem.IsLinux() && NativeLibrary.TryGetExport(NativeLibrary.GetMainProgramHandle(), name, out var function) ? function : 0;
}
