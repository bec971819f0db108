using System.Numerics;

namespace Quillon.Interface.Pointer;

/// <summary>
/// Whoever presses away, in the game, on one place of a screen or by a key on one button, doesn't stop in the moment in which a question
/// comes up that they haven't asked for. A pointer that has gone to its button means it.
/// </summary>
internal sealed class Reflex
{
    private const double Apart = 0.6, Longest = 1.5; // seconds from press to press, and in all
    private const double Glance = 0.5; // until somebody who plays has seen what came up, and holds back the next jump
    private const double Wait = 1; // for a question that they have brought up themselves

    private static readonly (Canvas? Screen, double Time) None = (null, double.NegativeInfinity);

    private (Canvas? Screen, double Time) _row = None; // what they press away on; null for the game
    private (Canvas? Screen, Vector2? Place, Widget? Focus, double Time) _last = (null, null, null, double.NegativeInfinity);
    private Canvas? _owner;
    private double _playedUntil = double.NegativeInfinity;
    private double _awaitedUntil = double.NegativeInfinity;

    /// <summary>They have just asked for something, so they press away no more, and may know already what they say to the question that comes of it.</summary>
    public void Await(double now) => (_awaitedUntil, _row) = (now + Wait, None);

    /// <summary>Once a frame.</summary>
    /// <param name="owner">The screen that has the keys from now on; null for the game.</param>
    public void Follow(Canvas? owner, double now)
    {
        if (_owner is null)
            _playedUntil = now < _awaitedUntil ? double.NegativeInfinity : now;
        _owner = owner;
    }

    /// <param name="screen">The one that has the keys now.</param>
    /// <param name="place">Null for a key.</param>
    /// <param name="focus">What a key clicks.</param>
    /// <param name="reach">Pixels within which it is one place.</param>
    public bool Press(Canvas? screen, Vector2? place, Widget? focus, float reach, double now)
    {
        var goesOn = now < _last.Time + Apart;
        var isSamePlace = goesOn && place is { } here && _last.Place is { } before && Vector2.Distance(here, before) <= reach;
        var isSameButton = goesOn && place is null && focus is not null && focus == _last.Focus && screen is { IsUnasked: false };
        var isByKeys = place is null && _last.Place is null;
        var isReflex = screen is { IsUnasked: true } && screen != _row.Screen && goesOn && now < _row.Time + Longest
            && (_row.Screen is null || isSamePlace || isByKeys);
        var isJump = screen is { IsUnasked: true } && place is null && now < _playedUntil + Glance;
        if (screen is null || (((isSamePlace && screen == _last.Screen) || isSameButton) && !isReflex))
            _row = (screen, now);
        else if (place is null && !isReflex && !isJump)
            _row = None; // the focus has gone on, and so have they
        _last = (screen, place, focus, now);
        return isReflex || isJump;
    }
}
