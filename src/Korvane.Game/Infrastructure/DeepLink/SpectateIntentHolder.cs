namespace Korvane.Game.Infrastructure.DeepLink;

/// <summary>Keeps the wish to watch somebody across scenes, until it is acted on or ten minutes old.</summary>
public sealed class SpectateIntentHolder(Clock clock)
{
    private const double LifetimeSeconds = 600;

    private SpectateIntent _intent;
    private bool _isConfirmed;
    private double? _receivedTime; // null while there is none

    /// <summary>A link has come in.</summary>
    public event Action<SpectateIntent>? Received;

    public void Publish(SpectateIntent intent)
    {
        Set(intent, isConfirmed: false);
        Received?.Invoke(intent);
    }

    /// <summary>Tells nobody: this carries a confirmed wish over to another server.</summary>
    public void Set(SpectateIntent intent, bool isConfirmed) =>
        (_intent, _isConfirmed, _receivedTime) = (intent, isConfirmed, clock.RealTime);

    /// <summary>Leaves the wish where it is.</summary>
    public bool TryPeek(out SpectateIntent intent, out bool isConfirmed)
    {
        if (clock.RealTime - _receivedTime > LifetimeSeconds)
            Clear();
        (intent, isConfirmed) = (_intent, _isConfirmed);
        return _receivedTime is not null;
    }

    public void Clear() => (_intent, _isConfirmed, _receivedTime) = (default, false, null);
}
