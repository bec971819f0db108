using System.Runtime.InteropServices;
using static SDL.SDL3;

namespace Quillon.Desktop;

/// <summary>Ways to reach whoever sits before the machine when our own window can't.</summary>
public static unsafe partial class SystemMessage
{
    private const int ParentProcess = -1;

    /// <summary>A small window of the system's own, until it is closed. Needs no graphics card.</summary>
    /// <returns>False where there is nobody to read it.</returns>
    public static bool Show(string title, string text) =>
        SDL_ShowSimpleMessageBox(SDL.SDL_MessageBoxFlags.SDL_MESSAGEBOX_ERROR, title, text, null);

    /// <summary>A Windows program with a window has no console, even when it is started from one. Call it before anything is written.</summary>
    public static void JoinConsole()
    {
        if (OperatingSystem.IsWindows())
            AttachConsole(ParentProcess);
    }

    /// <summary>Windows wakes sleeping threads only every 15 ms until a program asks for more. With a window that has been done.</summary>
    public static void SharpenClock() => SDL_GetTicks();

    [LibraryImport("kernel32.dll")]
    private static partial int AttachConsole(int process);
}
