using System.Runtime.InteropServices;
using System.Text;
using static SDL.SDL3;

namespace Quillon.Desktop;

/// <summary>Ways to reach whoever sits before the machine when our own window can't.</summary>
public static unsafe partial class SystemMessage
{
    private const int ParentProcess = -1;

    /// <summary>A small window of the system's own, until it is closed. Needs no graphics card.</summary>
    /// <returns>False where there is nobody to read it.</returns>
    public static bool Show(string title, string text) =>
        SDL_ShowSimpleMessageBox(SDL.SDL_MessageBoxFlags.SDL_MESSAGEBOX_ERROR, title, OperatingSystem.IsLinux() ? Break(text) : text, null);

    /// <summary>A Windows program with a window has no console, even when it is started from one. Call it before anything is written.</summary>
    public static void JoinConsole()
    {
        if (OperatingSystem.IsWindows())
            AttachConsole(ParentProcess);
    }

    /// <summary>Windows wakes sleeping threads only every 15 ms until a program asks for more. With a window that has been done.</summary>
    public static void SharpenClock() => SDL_GetTicks();

    /// <summary>Others do that by themselves; there the window would be as wide as the text.</summary>
    private static string Break(string text)
    {
        const int MostLetters = 72;
        var (lines, length) = (new StringBuilder(), 0);
        foreach (var word in text.Split(' '))
        {
            var isNew = length == 0 || length + word.Length >= MostLetters;
            lines.Append(length == 0 ? "" : isNew ? "\n" : " ").Append(word);
            length = isNew ? word.Length : length + 1 + word.Length;
        }

        return lines.ToString();
    }

    [LibraryImport("kernel32.dll")]
    private static partial int AttachConsole(int process);
}
