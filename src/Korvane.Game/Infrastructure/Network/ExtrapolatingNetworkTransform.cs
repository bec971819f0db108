using System.Numerics;
using Quillon;
using Quillon.Maths;
using Quillon.Network;

namespace Korvane.Game.Infrastructure.Network;

/// <summary>
/// Keeps moving for a moment when poses stop coming, and hides the correction when they come again. Base of what moves
/// people and vehicles.
/// </summary>
public class ExtrapolatingNetworkTransform : NetworkTransform, IServerSnapshotSync
{
    private const double MinInterval = 0.0001;

    private readonly PositionKeyframes _keyframes = new();
    private TransformSnapshot _from;
    private TransformSnapshot _to;
    private Vector3 _smoothedVelocity;
    private Vector3 _positionError;
    private Quaternion _rotationError = Quaternion.Identity;
    private Vector3 _lastPosition;
    private Quaternion _lastRotation = Quaternion.Identity;
    private bool _hasPair;
    private bool _hasVelocity;
    private bool _hasApplied;
    private bool _wasExtrapolating;

    /// <summary>Longest movement past the newest pose, in seconds; 0 turns it off.</summary>
    public float ExtrapolationLimit { get; set; } = 0.5f;

    public bool ExtrapolateRotation { get; set; } = true;

    /// <summary>Time constant in seconds with which a correction fades in; 0 shows it at once.</summary>
    public float ErrorSmoothTime { get; set; } = 0.1f;

    /// <summary>Corrections over more metres are shown at once.</summary>
    public float MaxSmoothDistance { get; set; } = 5;

    /// <summary>Weight of the newest velocity, 0 to 1.</summary>
    public float VelocitySmoothing { get; set; } = 0.5f;

    /// <summary>Seconds between two sendings of the full position, changed or not; 0 turns them off.</summary>
    public float PositionKeyframeInterval { get; set; } = 1;

    public int PositionKeyframeRepeats { get; set; } = 2;

    /// <summary>A server shows an owner's object where it is, not where it was.</summary>
    public bool UseLatestSnapshotOnServer { get; set; } = true;

    public bool UsesLatestSnapshot =>
        UseLatestSnapshotOnServer && IsServer && SyncDirection == SyncDirection.ClientToServer;

    public virtual void ApplyLatestSnapshot()
    {
        if (ServerSnapshots.Count > 0)
            Apply(ServerSnapshots.Newest, ServerSnapshots.Newest);
    }

    public virtual void ClearSnapshots() => ResetState();

    public override void ResetState()
    {
        base.ResetState();
        _hasPair = _hasVelocity = _hasApplied = _wasExtrapolating = false;
        _smoothedVelocity = Vector3.Zero;
        ForgetError();
        _keyframes.Reset();
    }

    protected override void UpdateClientInterpolation()
    {
        if (ClientSnapshots.Count == 0)
            return;

        CachePair();
        var pose = NetworkTime > _to.RemoteTime && ExtrapolationLimit > 0 && _to.RemoteTime - _from.RemoteTime > MinInterval
            ? Extrapolate(NetworkTime)
            : Interpolate(NetworkTime);
        pose = pose with
        {
            Position = pose.Position + _positionError,
            Rotation = _rotationError * pose.Rotation,
        };

        Apply(pose, _to with { Scale = pose.Scale });
        (_lastPosition, _lastRotation, _hasApplied) = (pose.Position, pose.Rotation, true);
        DecayError();
    }

    protected override TransformChanges CompareChangedSnapshots(TransformSnapshot currentSnapshot)
    {
        var changes = base.CompareChangedSnapshots(currentSnapshot);
        return SyncPosition && _keyframes.IsDue(PositionKeyframeInterval, PositionKeyframeRepeats, Host)
            ? changes | TransformChanges.Position
            : changes;
    }

    private TransformSnapshot Extrapolate(double now)
    {
        ClientSnapshots.RemoveOldest(ClientSnapshots.Count - 2);
        _wasExtrapolating = true;
        var time = Math.Min(now, _to.RemoteTime + ExtrapolationLimit);
        var turn = (float)((time - _from.RemoteTime) / (_to.RemoteTime - _from.RemoteTime));
        return new TransformSnapshot(0, 0,
            _to.Position + _smoothedVelocity * (float)(time - _to.RemoteTime),
            ExtrapolateRotation ? Quaternion.Slerp(_from.Rotation, _to.Rotation, turn) : _to.Rotation,
            Target.LocalScale);
    }

    private TransformSnapshot Interpolate(double now)
    {
        ClientSnapshots.Step(now, out var from, out var to, out var t);
        var pose = TransformSnapshot.Interpolate(from, to, t);
        if (_wasExtrapolating && _hasApplied)
            CaptureError(pose);
        _wasExtrapolating = false;
        return pose;
    }

    /// <summary>The two newest poses; what came between them in the same frame is skipped.</summary>
    private void CachePair()
    {
        var newest = ClientSnapshots.Newest;
        if (_hasPair && newest.RemoteTime <= _to.RemoteTime)
            return;

        _from = _hasPair ? _to : ClientSnapshots[Math.Max(0, ClientSnapshots.Count - 2)];
        _to = newest;
        _hasPair = true;

        var span = _to.RemoteTime - _from.RemoteTime;
        if (span <= MinInterval)
            return;

        var velocity = (_to.Position - _from.Position) / (float)span;
        _smoothedVelocity = _hasVelocity
            ? Vector3.Lerp(_smoothedVelocity, velocity, Math.Clamp(VelocitySmoothing, 0, 1))
            : velocity;
        _hasVelocity = true;
    }

    /// <summary>The first frame after a gap shows the same pose as the last one before.</summary>
    private void CaptureError(in TransformSnapshot pose)
    {
        var error = _lastPosition - pose.Position;
        if (error.LengthSquared() > MaxSmoothDistance * MaxSmoothDistance)
        {
            ForgetError();
            return;
        }

        _positionError = error;
        _rotationError = _lastRotation * Quaternion.Inverse(pose.Rotation);
    }

    private void DecayError()
    {
        if (ErrorSmoothTime <= 0)
        {
            ForgetError();
            return;
        }

        var part = Math.Clamp(1 - MathF.Exp(-Host.Time.Delta / ErrorSmoothTime), 0, 1);
        _positionError *= 1 - part;
        _rotationError = Quaternion.Slerp(_rotationError, Quaternion.Identity, part);
    }

    private void ForgetError() => (_positionError, _rotationError) = (Vector3.Zero, Quaternion.Identity);
}
