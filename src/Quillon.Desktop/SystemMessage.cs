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

    /// <summary>The same with a choice. macOS shows either to a program's first thread only.</summary>
    /// <returns>False when they give up, and where there is nobody to read it. Whoever closes the window hasn't given up.</returns>
    public static bool Insists(string title, string text, string tryAgain, string giveUp)
    {
        fixed (byte* titleText = Utf8(title), message = Utf8(OperatingSystem.IsLinux() ? Break(text) : text), first = Utf8(tryAgain), second = Utf8(giveUp))
        {
            var buttons = stackalloc SDL.SDL_MessageBoxButtonData[]
            {
                new() { flags = SDL.SDL_MessageBoxButtonFlags.SDL_MESSAGEBOX_BUTTON_RETURNKEY_DEFAULT, text = first },
                new() { buttonID = 1, text = second },
            };
            var box = new SDL.SDL_MessageBoxData
            {
                flags = SDL.SDL_MessageBoxFlags.SDL_MESSAGEBOX_ERROR, title = titleText, message = message, numbuttons = 2, buttons = buttons,
            };
            int chosen;
            return SDL_ShowMessageBox(&box, &chosen) && chosen != 1;
        }
    }

    /// <summary>A Windows program with a window has no console, even when it is started from one. Call it before anything is written.</summary>
    public static void JoinConsole()
    {
        if (OperatingSystem.IsWindows())
            AttachConsole(ParentProcess);
    }

    /// <summary>Windows wakes sleeping threads only every 15 ms until a program asks for more. With a window that has been done.</summary>
    public static void SharpenClock() => SDL_GetTicks();

    private static byte[] Utf8(string text) => Encoding.UTF8.GetBytes(text + '\0');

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
