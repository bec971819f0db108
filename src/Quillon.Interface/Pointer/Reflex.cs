using System.Numerics;

namespace Quillon.Interface.Pointer;

/// <summary>
/// Whoever presses away, in the game or on one place of a screen, doesn't stop in the moment in which a question comes up that they
/// haven't asked for. A pointer that has gone to its button means it.
/// </summary>
internal sealed class Reflex
{
    private const double Apart = 0.6, Longest = 1.5; // seconds from press to press, and in all
    private const double Glance = 0.5; // until somebody who plays has seen what came up, and holds back the next jump

    private (Canvas? Screen, double Time) _row = (null, double.NegativeInfinity); // what they press away on; null for the game
    private (Canvas? Screen, Vector2? Place, double Time) _last = (null, null, double.NegativeInfinity);
    private Canvas? _owner;
    private double _playedUntil = double.NegativeInfinity;

    /// <summary>Once a frame.</summary>
    /// <param name="owner">The screen that has the keys from now on; null for the game.</param>
    public void Follow(Canvas? owner, double now)
    {
        if (_owner is null)
            _playedUntil = now;
        _owner = owner;
    }

    /// <param name="screen">The one that has the keys now.</param>
    /// <param name="place">Null for a key.</param>
    /// <param name="reach">Pixels within which it is one place.</param>
    public bool Press(Canvas? screen, Vector2? place, float reach, double now)
    {
        var goesOn = now < _last.Time + Apart;
        var isSamePlace = goesOn && place is { } here && _last.Place is { } before && Vector2.Distance(here, before) <= reach;
        var isReflex = screen is { IsUnasked: true } && screen != _row.Screen && goesOn && now < _row.Time + Longest && (_row.Screen is null || isSamePlace);
        var isJump = screen is { IsUnasked: true } && place is null && now < _playedUntil + Glance;
        if (screen is null || isJump || (isSamePlace && screen == _last.Screen && !isReflex))
            _row = (isJump ? null : screen, now);
        _last = (screen, place, now);
        return isReflex || isJump;
    }
}
