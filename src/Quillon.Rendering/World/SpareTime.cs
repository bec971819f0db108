using System.Numerics;

namespace Quillon.Rendering.World;

/// <summary>
/// Tells whether frames are quick enough for a sharper picture, without changing its mind all the time. Smooth comes before
/// sharp: the sharper picture stays only where it costs no frame.
/// </summary>
internal sealed class SpareTime
{
    /// <summary>Seconds of a usual frame: without the sharper picture, and with it.</summary>
    private const float Quick = 0.0195f, Slow = 0.0205f;

    /// <summary>Seconds of quick frames before the first try, and before another one, which doubles each time it was in vain.</summary>
    private const float FirstWait = 1.5f, LaterWait = 8, LongestWait = 120;

    /// <summary>Metres a second. Who is faster sees no difference, and needs the time for what streams in.</summary>
    private const float FastViewer = 22;

    private float _usual = Quick, _wait = FirstWait, _nextWait = LaterWait;
    private float _speeding; // the share of the last frames in which the viewer was fast
    private Vector3 _viewer;

    public bool IsThere => _wait <= 0;

    public void Note(float seconds, Vector3 viewer)
    {
        if (seconds <= 0)
            return;

        var isFast = Vector3.Distance(viewer, _viewer) > FastViewer * seconds;
        (_usual, _viewer) = (float.Lerp(_usual, Math.Min(seconds, Slow * 2), 0.1f), viewer);
        _speeding = float.Lerp(_speeding, isFast ? 1 : 0, 0.05f); // a camera that swings around is fast for a moment only
        if (!IsThere)
            _wait = _usual < Quick && _speeding < 0.3f ? _wait - seconds : Math.Max(_wait, FirstWait);
        else if (_speeding > 0.7f)
            _wait = LaterWait;
        else if (_usual > Slow)
            (_wait, _nextWait) = (_nextWait, Math.Min(_nextWait * 2, LongestWait));
    }
}
