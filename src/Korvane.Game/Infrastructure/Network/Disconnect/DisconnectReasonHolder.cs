namespace Korvane.Game.Infrastructure.Network.Disconnect;

/// <summary>Keeps why the last connection ended until the menu shows it.</summary>
public sealed class DisconnectReasonHolder
{
    private EDisconnectReason _reason;
    private DisconnectDetails _details;
    private bool _hasPending;

    /// <summary>Also after the player has read it.</summary>
    public EDisconnectReason Last { get; private set; }

    public void Set(EDisconnectReason reason, string details = "") => Set(reason, new DisconnectDetails(details));

    public void Set(EDisconnectReason reason, DisconnectDetails details) =>
        (Last, _reason, _details, _hasPending) = (reason, reason, details, true);

    /// <summary>For what we only guess: the server's own reason stays.</summary>
    public void SetIfEmpty(EDisconnectReason reason, string details = "")
    {
        if (!_hasPending)
            Set(reason, details);
    }

    /// <summary>True when that is the reason. It can be mended, so nobody reads it.</summary>
    public bool TryTake(EDisconnectReason mendable) => _hasPending && _reason == mendable && TryConsume(out _, out _);

    /// <summary>True once for each reason.</summary>
    public bool TryConsume(out EDisconnectReason reason, out DisconnectDetails details)
    {
        (reason, details) = (_reason, _details);
        if (!_hasPending)
            return false;

        (_reason, _details, _hasPending) = (EDisconnectReason.Unknown, default, false);
        return true;
    }
}
