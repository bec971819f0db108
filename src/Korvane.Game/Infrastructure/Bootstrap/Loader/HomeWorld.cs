namespace Korvane.Game.Infrastructure.Bootstrap.Loader;

/// <summary>The world that this program has opened for its player. Nobody answers them if that fails.</summary>
public sealed class HomeWorld(Task opening)
{
    /// <summary>Null while it may still open, and when it has.</summary>
    public Exception? Fault => opening.Exception;
}
