/*
 * Cancels and disposes a source in one call and hands back what the owner's field should hold
 * next, null or a new source. Null is accepted throughout, so an owner needn't check first.
 */
namespace Korvane.Game.Infrastructure.Extensions;

/// <summary>How an owner ends its asynchronous work: <c>_cts = _cts.CancelToNull()</c>.</summary>
public static class CancellationTokenSourceExtension
{
    public static void CancelAndDispose(this CancellationTokenSource? source)
    {
        if (source is null)
            return;

        // Disposing alone would not signal the token, so work that waits on it would go on.
        if (!source.IsCancellationRequested)
            source.Cancel();
        source.Dispose();
    }

    public static CancellationTokenSource? CancelToNull(this CancellationTokenSource? source)
    {
        source.CancelAndDispose();
        return null;
    }

    public static CancellationTokenSource CancelToNew(this CancellationTokenSource? source)
    {
        source.CancelAndDispose();
        return new();
    }
}
