namespace Korvane.Game.Infrastructure.Curtain;

/// <summary>
/// Where the bar of a curtain stands. It never moves back, and follows scripted points until something real is reported.
/// </summary>
internal sealed class CurtainProgress(IReadOnlyList<CurtainProgressPoint> points, float catchUpSeconds)
{
    private float _target;
    private float _speed; // share per second
    private int _nextPoint;
    private bool _usesPoints = true;

    public float Value { get; private set; }

    public int Percent => (int)MathF.Round(Value * 100);

    public void Report(float progress)
    {
        _usesPoints &= progress <= _target;
        MoveTo(progress, catchUpSeconds);
    }

    public void ReportPoint(CurtainProgressPoint point)
    {
        _usesPoints = false;
        MoveTo(point.Target, point.Duration);
    }

    public void Advance(float seconds)
    {
        if (Value < _target)
            Value = Math.Min(Value + _speed * seconds, _target);
        else if (_usesPoints && _nextPoint < points.Count)
            MoveTo(points[_nextPoint].Target, points[_nextPoint++].Duration);
    }

    private void MoveTo(float target, float seconds)
    {
        target = Math.Clamp(target, 0, 1);
        if (target > _target)
            (_target, _speed) = (target, seconds > 0 ? (target - Value) / seconds : float.MaxValue);
    }
}
