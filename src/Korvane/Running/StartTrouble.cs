using System.Net.Sockets;
using Korvane.Content.Texts;
using Korvane.Game.API;
using Quillon;
using Quillon.Desktop;
using Quillon.Storage;

namespace Korvane.Running;

/// <summary>What ends the program before or beside its screens, told to the player in a window of the system's own.</summary>
internal static class StartTrouble
{
    public const string FileName = "crash.log";

    /// <summary>Meant for an exception filter: those run while the rest of the program still stands, so nobody waits for its end.</summary>
    /// <returns>True when the player has read it.</returns>
    public static bool Tell(Exception fault, HostOptions settings)
    {
        var file = Path.Combine(settings.DataFolder, FileName);
        var (key, detail) = Name(fault) switch
        {
            NoDisplayException { HasScreen: true } => ("_troubleGraphics", ""),
            NoDisplayException => ("_troubleScreen", ""),
            SocketException => ("_troublePort", ""),
            NewerSaveException => ("_loaderWorldNewer", ""),
            ClosedFolderException { Folder: var closed } => ("_troubleFolder", closed),
            IOException or UnauthorizedAccessException when DiskSpace.IsClosed(settings.DataFolder) => ("_troubleFolder", settings.DataFolder),
            IOException full when AtomicFile.IsDiskFull(full) => ("_troubleFull", ""),
            _ => ("_troubleFault", file),
        };
        if (key == "_troubleFault")
            TryKeep(fault, file);

        var texts = TextsFor(settings);
        var text = string.Format(null, texts[key], detail);
        Console.Error.WriteLine(key == "_troubleFault" ? $"{text}\n{fault}" : text);
        SystemMessage.Show(texts["_frontName"], text);
        return true;
    }

    /// <summary>The game has closed, and the disk refuses its world.</summary>
    /// <returns>False when the player gives up what isn't saved, or can't be asked.</returns>
    public static bool AskForRoom(string world, HostOptions settings)
    {
        var texts = TextsFor(settings);
        var text = string.Format(null, texts["_troubleUnsaved"], world);
        Terminal.Tell(text);
        return SystemMessage.Insists(texts["_frontName"], text, texts["_loaderRetryButton"], texts["_troubleUnsavedClose"]);
    }

    private static IReadOnlyDictionary<string, string> TextsFor(HostOptions settings) =>
        GameTexts.In(StartTexts.LocaleFor(new Preferences(Path.Combine(settings.DataFolder, "preferences.json"))), StartTexts.All);

    /// <summary>What can be explained, however deep it lies in what tasks and containers have put around it.</summary>
    private static Exception? Name(Exception fault) => ApiClient.FindInnerException<NoDisplayException>(fault)
        ?? ApiClient.FindInnerException<SocketException>(fault)
        ?? ApiClient.FindInnerException<NewerSaveException>(fault)
        ?? ApiClient.FindInnerException<IOException>(fault)
        ?? (Exception?)ApiClient.FindInnerException<UnauthorizedAccessException>(fault);

    private static void TryKeep(Exception fault, string file)
    {
        try
        {
#pragma warning disable RS0030 // no host has started that could be asked
            File.WriteAllText(file, $"{DateTime.Now:u}\n{fault}\n");
#pragma warning restore RS0030
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Console.Error.WriteLine(e.Message);
        }
    }
}
