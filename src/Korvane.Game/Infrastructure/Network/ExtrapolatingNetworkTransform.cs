using Korvane.Game.Infrastructure.WorldGrid;
using Quillon.Network;

namespace Korvane.Game.Infrastructure.Network;

/// <summary>
/// Keeps moving for a moment when poses stop coming, and hides the correction when they come again. Base of what moves
/// people and vehicles.
/// </summary>
public class ExtrapolatingNetworkTransform : NetworkTransform, IServerSnapshotSync
{
    private const double WorldClampCorrectionCooldown = 1;

    private PositionKeyframes _keyframes = new();
    private readonly MovementGuess _guess = new();
    private readonly CorrectionFade _correction = new();
    private bool _isExtrapolating;
    private double _nextWorldClampCorrectionTime;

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

    /// <summary>A server has an owner's object where it is, not where it was.</summary>
    public bool UsesLatestSnapshot => IsServer && SyncDirection == SyncDirection.ClientToServer;

    public virtual void ApplyLatestSnapshot()
    {
        if (ServerSnapshots.Count > 0)
            Apply(ServerSnapshots.Newest, ServerSnapshots.Newest);
    }

    public virtual void ClearSnapshots() => ResetState();

    public override void ResetState()
    {
        base.ResetState();
        _isExtrapolating = false;
        _guess.Reset();
        _correction.Reset();
        _keyframes.Reset();
    }

    protected override void UpdateClientInterpolation()
    {
        if (ClientSnapshots.Count == 0)
            return;

        // What this frame would show if nothing had come: the eye forgives a late turn, but no jump and no halt.
        var wasExtrapolating = _isExtrapolating;
        var expected = wasExtrapolating ? _correction.Apply(Extrapolate()) : default;
        var hasNews = _guess.Follow(ClientSnapshots, VelocitySmoothing, ExtrapolationLimit);

        _isExtrapolating = ExtrapolationLimit > 0 && _guess.IsBehind(NetworkTime);
        var pose = _isExtrapolating ? Extrapolate() : Interpolate();
        if (wasExtrapolating && hasNews)
            _correction.Begin(expected, pose, MaxSmoothDistance);

        Apply(_correction.Apply(pose), _guess.Newest with { Scale = pose.Scale });
        _correction.Fade(Host.Time.Delta, ErrorSmoothTime);
    }

    protected override TransformChanges CompareChangedSnapshots(TransformSnapshot currentSnapshot)
    {
        var changes = base.CompareChangedSnapshots(currentSnapshot);
        return SyncPosition && _keyframes.IsDue(PositionKeyframeInterval, PositionKeyframeRepeats, Host)
            ? changes | TransformChanges.Position
            : changes;
    }

    /// <summary>Nobody leaves the map, whatever a client says.</summary>
    protected override void OnClientToServerSync(TransformSyncData syncData)
    {
        base.OnClientToServerSync(syncData);
        if (ClampToWorldAndCorrectOwner(Target.Position) is var clamped && clamped != Target.Position)
            Target.Position = clamped;
    }

    /// <summary>On a server: the nearest place on the map. An owner who was outside is sent there, once a second at most.</summary>
    protected Vector3 ClampToWorldAndCorrectOwner(Vector3 position)
    {
        if (!WorldGridUtils.TryClampToWorld(position, out var clamped))
            return position;

        if (Enabled && Host.Time.RealTime >= _nextWorldClampCorrectionTime)
        {
            _nextWorldClampCorrectionTime = Host.Time.RealTime + WorldClampCorrectionCooldown;
            ServerTeleport(clamped);
        }

        return clamped;
    }

    /// <summary>Where a guess ends that knows nothing of what lies in its way.</summary>
    protected virtual Vector3 EndOf(Vector3 newest, Vector3 guess) => guess;

    private TransformSnapshot Extrapolate()
    {
        var guess = _guess.At(NetworkTime, ExtrapolationLimit, ExtrapolateRotation);
        return guess with { Position = EndOf(_guess.Newest.Position, guess.Position), Scale = Target.LocalScale };
    }

    private TransformSnapshot Interpolate()
    {
        ClientSnapshots.Step(NetworkTime, out var from, out var to, out var t);
        return TransformSnapshot.Interpolate(from, to, t);
    }
}
