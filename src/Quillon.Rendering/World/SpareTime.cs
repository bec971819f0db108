using System.Numerics;

namespace Quillon.Rendering.World;

/// <summary>
/// Tells whether frames are quick enough for a sharper picture, without changing its mind all the time. Smooth comes before
/// sharp: the sharper picture stays only where it costs no frame.
/// </summary>
/// <param name="price">How many times as long a frame takes with it. On a graphics card 1, since a frame waits for the screen anyway.</param>
internal sealed class SpareTime(float price = 1)
{
    /// <summary>Seconds after which a frame comes too late for a screen with 60 pictures a second that doesn't tick exactly.</summary>
    private const float Late = 0.0182f;

    /// <summary>The share of late frames below which the sharper picture is tried, and above which it goes again.</summary>
    private const float Few = 0.05f, Many = 0.12f;

    /// <summary>Seconds of quick frames before the first try, and before another one, which doubles each time it was in vain.</summary>
    private const float FirstWait = 1.5f, LaterWait = 8, LongestWait = 120;

    /// <summary>Metres a second. Who is faster sees no difference, and needs the time for what streams in.</summary>
    private const float FastViewer = 22;

    private float _wait = FirstWait, _nextWait = LaterWait;
    private float _late, _speeding; // shares of the last frames: those that were late, and those in which the viewer was fast
    private Vector3 _viewer;

    public bool IsThere => _wait <= 0;

    public void Note(float seconds, Vector3 viewer)
    {
        if (seconds <= 0)
            return;

        var isFast = Vector3.Distance(viewer, _viewer) > FastViewer * seconds;
        (_late, _viewer) = (float.Lerp(_late, seconds * (IsThere ? 1 : price) > Late ? 1 : 0, 0.03f), viewer);
        _speeding = float.Lerp(_speeding, isFast ? 1 : 0, 0.05f); // a camera that swings around is fast for a moment only
        if (!IsThere)
            _wait = _late < Few && _speeding < 0.3f ? _wait - seconds : Math.Max(_wait, FirstWait);
        else if (_speeding > 0.7f)
            _wait = LaterWait;
        else if (_late > Many)
            (_wait, _nextWait) = (_nextWait, Math.Min(_nextWait * 2, LongestWait));
    }
}
