using Quillon.Network;

namespace Korvane.Game.Infrastructure.Network;

/// <summary>Where an object is when it goes on as it did between its last two poses.</summary>
internal sealed class MovementGuess
{
    private const double MinInterval = 0.0001;

    private TransformSnapshot _from;
    private TransformSnapshot _to;
    private Vector3 _velocity;
    private bool _hasPair;
    private bool _hasVelocity;
    private bool _isResting;

    /// <summary>The newest known pose.</summary>
    public TransformSnapshot Newest => _to;

    public bool IsBehind(double time) => _to.RemoteTime - _from.RemoteTime > MinInterval && time > _to.RemoteTime;

    public void Reset() => (_velocity, _hasPair, _hasVelocity, _isResting) = (Vector3.Zero, false, false, false);

    /// <summary>False when nothing newer has come.</summary>
    /// <param name="smoothing">Weight of the newest velocity, 0 to 1.</param>
    /// <param name="limit">Seconds for which it goes on by itself.</param>
    public bool Follow(SnapshotBuffer poses, float smoothing, float limit)
    {
        if (_hasPair && poses.Newest.RemoteTime <= _to.RemoteTime)
            return false;

        _from = _hasPair ? _to : poses[Math.Max(0, poses.Count - 2)];
        _to = poses.Newest;
        _hasPair = true;

        var span = _to.RemoteTime - _from.RemoteTime;
        if (span <= MinInterval)
            return true;

        // It may have stopped during a long silence, or set out at any moment of a rest. If it moves, the next pose is close behind.
        var wasResting = _isResting;
        _isResting = _to.Position == _from.Position && _to.Rotation == _from.Rotation;
        if (span > limit || wasResting)
            _from = _to with { RemoteTime = _from.RemoteTime };

        var velocity = (_to.Position - _from.Position) / (float)span;
        // Who has stopped must not slide on.
        _velocity = _hasVelocity && velocity != Vector3.Zero
            ? Vector3.Lerp(_velocity, velocity, Math.Clamp(smoothing, 0, 1))
            : velocity;
        _hasVelocity = true;
        return true;
    }

    /// <summary>It stops after so many seconds without news.</summary>
    public TransformSnapshot At(double time, float limit, bool turns)
    {
        time = Math.Min(time, _to.RemoteTime + limit);
        var turn = (float)((time - _from.RemoteTime) / (_to.RemoteTime - _from.RemoteTime));
        return _to with
        {
            Position = _to.Position + _velocity * (float)(time - _to.RemoteTime),
            Rotation = turns && _from.Rotation != _to.Rotation ? Quaternion.Slerp(_from.Rotation, _to.Rotation, turn) : _to.Rotation,
        };
    }
}
