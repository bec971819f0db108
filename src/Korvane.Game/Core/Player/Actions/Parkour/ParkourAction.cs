/*
 * Chooses a way over the obstacle ahead and runs it. CanParkour and CanParkourGrab look for an
 * obstacle and store the way that fits in _current; one of them must have said yes before
 * StartPerform, which relies on it. Perform then updates the hands until the animation finishes
 * and Finish raises Finished. StopPerform unhooks the events and forgets the way.
 */
using Korvane.Game.Core.Player.Actions.Parkour.Actions;
using Quillon.Physics;
using AnimationState = Korvane.Game.Core.Player.States.ParkourState;

namespace Korvane.Game.Core.Player.Actions.Parkour;

/// <summary>Chooses how to get over what stands in the way, and does it.</summary>
public sealed class ParkourAction
{
    private readonly IPlayer _player;
    private readonly AnimationState _animation;
    private readonly ParkourObstacleDetector _detector;
    private readonly BaseParkour[] _parkours; // the first that fits is taken
    private readonly ParkourGrab _grab;
    private BaseParkour? _current;
    private bool _isPerforming;

    public ParkourAction(AnimationState animation, ParkourContainerConfig config, IPlayer player, PhysicsWorld world)
    {
        (_player, _animation) = (player, animation);
        _detector = new ParkourObstacleDetector(config.ParkourObstacleDetectorConfig, player, world);
        _parkours =
        [
            new ParkourVault(player, animation, config.GetParkourByType(EParkourType.Vault)),
            new ParkourGetUp(player, animation, config.GetParkourByType(EParkourType.GetUp)),
            new ParkourClimbUp(player, animation, config.GetParkourByType(EParkourType.ClimbUp)),
        ];
        _grab = new ParkourGrab(player, animation, config.GetParkourByType(EParkourType.Grab));
    }

    public event Action? Finished;

    /// <summary>From the ground. A yes also remembers the way.</summary>
    public bool CanParkour()
    {
        // A climb under way blocks the check, which would otherwise overwrite the places that
        // climb is using.
        if (_isPerforming || !_player.SyncClientData.isJumpAvailable || !_detector.TryDetectObstacle(out var obstacle))
            return false;

        // A thin low wall with room behind and on top can suit both the vault and getting up. The
        // vault is asked first and wins.
        foreach (var parkour in _parkours)
        {
            if (!parkour.CanPerform(obstacle))
                continue;

            _current = parkour;
            return true;
        }

        // A no leaves an earlier choice in _current, so the answer alone tells whether to start.
        return false;
    }

    /// <summary>Out of the air.</summary>
    public bool CanParkourGrab()
    {
        if (_isPerforming || _player.SyncClientData.IsGrounded || !_detector.TryDetectObstacle(out var obstacle)
            || !_grab.CanPerform(obstacle))
            return false;

        _current = _grab;
        return true;
    }

    public void StartPerform()
    {
        _isPerforming = true;
        _current!.StartPerform();
        _animation.Finished += Finish;
    }

    public void Perform()
    {
        if (_isPerforming)
            _current!.UpdateIK();
    }

    public void StopPerform()
    {
        _isPerforming = false;
        _animation.Finished -= Finish;
        // Null if no way was chosen or it was stopped before, so stopping twice is allowed.
        _current?.StopPerform();
        _current = null;
    }

    private void Finish()
    {
        if (!_isPerforming)
            return;

        // Cleared before the event, so that Perform leaves the hands alone from here on and a
        // repeated end isn't reported again.
        _isPerforming = false;
        Finished?.Invoke();
    }
}
