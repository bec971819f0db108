namespace Korvane.Game.Core.Doors;

/// <param name="Point">Where the leaf stands, beside its parent.</param>
/// <param name="TimeMoveToPoint">Seconds from the point before.</param>
public readonly record struct PathPointInfo(Vector3 Point, Quaternion Rotation, float TimeMoveToPoint);

/// <summary>A leaf that slides or swings from point to point, and turns back on its way when it is told to.</summary>
/// <param name="pathPoints">From the closed door on; at least one.</param>
public sealed class AutomaticDoor(IReadOnlyList<PathPointInfo> pathPoints) : Component, IUpdate
{
    private PathPointInfo _closed;
    private float _way; // 0 is closed, and each point counts one more
    private int _direction;

    /// <summary>The leaf has reached its last point.</summary>
    public event Action? Opened;

    public void Open() => Move(1);

    public void Close() => Move(-1);

    public void Update(float delta)
    {
        var leg = Math.Clamp(_direction > 0 ? (int)_way : (int)MathF.Ceiling(_way) - 1, 0, pathPoints.Count - 1);
        var (from, to) = (leg == 0 ? _closed : pathPoints[leg - 1], pathPoints[leg]);
        _way = Math.Clamp(_way + _direction * delta / to.TimeMoveToPoint, leg, leg + 1);
        Transform.LocalPosition = Vector3.Lerp(from.Point, to.Point, _way - leg);
        Transform.LocalRotation = Quaternion.Slerp(from.Rotation, to.Rotation, _way - leg);
        Enabled = _direction > 0 ? _way < pathPoints.Count : _way > 0;
        if (!Enabled && _direction > 0)
            Opened?.Invoke();
    }

    protected override void OnCreated()
    {
        _closed = new(Transform.LocalPosition, Transform.LocalRotation, 0);
        Enabled = false;
    }

    private void Move(int direction)
    {
        if (direction == _direction || (direction < 0 && _way == 0))
            return;

        _direction = direction;
        Enabled = true;
    }
}
