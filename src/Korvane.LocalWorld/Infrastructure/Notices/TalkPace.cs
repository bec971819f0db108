namespace Korvane.LocalWorld.Infrastructure.Notices;

/// <summary>What others read, such as each line that somebody writes, takes a moment, and nobody may be far ahead of the clock. A short burst passes.</summary>
public sealed class TalkPace
{
    private const double SecondsForLine = 1, Patience = 5;

    private double _until;

    /// <summary>False for whoever is too fast.</summary>
    public bool TryKeep(double now)
    {
        var until = Math.Max(_until, now) + SecondsForLine;
        if (until - now > Patience)
            return false;

        _until = until;
        return true;
    }
}
