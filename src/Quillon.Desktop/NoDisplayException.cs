namespace Quillon.Desktop;

/// <summary>This machine can't show a window of ours.</summary>
/// <param name="hasScreen">There is a screen, but no driver that draws on it as we need.</param>
public sealed class NoDisplayException(string message, bool hasScreen) : Exception(message)
{
    public bool HasScreen => hasScreen;
}
