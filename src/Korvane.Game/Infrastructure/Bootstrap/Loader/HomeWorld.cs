namespace Korvane.Game.Infrastructure.Bootstrap.Loader;

/// <summary>The world that this program has opened for its player. Nobody answers them if that fails.</summary>
/// <param name="opening">Answers whether the world is empty since its save couldn't be read.</param>
/// <param name="folder">Where it is saved.</param>
public sealed class HomeWorld(Task<bool> opening, string folder)
{
    public string Folder => folder;

    /// <summary>Null while it may still open, and when it has.</summary>
    public Exception? Fault => field ??= opening.Exception; // which makes another one for each who asks

    /// <summary>What it held lies in its folder, for those who can mend it.</summary>
    public bool HasLostSave => opening is { IsCompletedSuccessfully: true, Result: true };
}
