/*
 * Steers the local player and forwards jump and action presses to the brain. The constructor only
 * asks for the spawn; Lead then builds the brain, hooks the events and registers for updates, and
 * Dispose undoes this. BatchedUpdate picks one source each time: the officer's direction while
 * _escort is set, otherwise the keys or stick from GetInput. The police events change nothing but
 * _escort, so a new source takes effect with the next update.
 */
using Korvane.Game.Core.Jobs.CarryJobs;
using Korvane.Game.Core.Player.Actions.ObstacleDetector;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Infrastructure.Camera;
using Korvane.Game.Infrastructure.Input;
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Korvane.Game.Infrastructure.Network.NetworkProviders.Fraction;
using Korvane.Game.Infrastructure.Update;
using Quillon.Network;

namespace Korvane.Game.Core.Player;

/// <summary>Leads the local player by keys and stick, or by the steps of the officer who takes the player away.</summary>
public sealed class PlayerBrainService : IUpdatable, IDisposable
{
    private const float WalkShare = 0.5f, LoadedShare = 0.7f;

    private readonly UpdateService _updates;
    private readonly IPlayerInputMap _input;
    private readonly NetworkClient _network;
    private INetworkPoliceFractionProvider? _police; // null until the player has spawned, like the brain
    private PlayerBrain? _brain;
    private ISyncDataFromClient? _shown;
    /// <summary>
    /// The officer's key among the network objects; null while the player steers.
    /// </summary>
    private uint? _escort;

    public PlayerBrainService(UpdateService updates, ICameraService camera, IInputService input, ILocalPlayerProvider players,
        IObstacleDetectionService obstacles, NetworkClient network)
    {
        _updates = updates;
        _input = input.GetInputMap<IPlayerInputMap>();
        _network = network;
        players.GetPlayerOnSpawned(player => Lead(player, camera, obstacles));
    }

    public void BatchedUpdate()
    {
        // The officer's direction is already one in the world, so it skips the camera and the wall
        // check that ApplyInput makes.
        if (_escort is { } officer)
            _brain!.ApplyExternalInput(DirectionOf(officer));
        else
            _brain!.ApplyInput(GetInput());
    }

    public void Dispose()
    {
        // Without a brain Lead hasn't run, and nothing is hooked.
        if (_brain is null)
            return;

        _updates.RemoveUpdatable(this);
        _input.JumpPerformed -= _brain.PerformJump;
        _input.ActionPerformed -= _brain.PerformAction;
        _police?.InputSourceSet -= OnInputSourceSet;
        _police?.InputSourceRemoved -= OnInputSourceRemoved;
    }

    private void Lead(IPlayer player, ICameraService camera, IObstacleDetectionService obstacles)
    {
        _police = player.NetworkProviders.Get<INetworkPoliceFractionProvider>();
        _police?.InputSourceSet += OnInputSourceSet;
        _police?.InputSourceRemoved += OnInputSourceRemoved;
        (_brain, _shown) = (new PlayerBrain(player, camera, obstacles), player.SyncClientData);
        _input.JumpPerformed += _brain.PerformJump;
        _input.ActionPerformed += _brain.PerformAction;
        // Comes after brain and _shown are set, as BatchedUpdate and GetInput use them without a
        // null check.
        _updates.AddUpdatable(this);
    }

    private Vector2 GetInput()
    {
        var move = _input.Move;
        var length = move.Length();
        if (!_input.Sprint || length <= 1e-5f)
            return move * WalkShare;

        // Sprinting evens out the stick: (0.3, 0.4) has length 0.5 and becomes (0.6, 0.8), or
        // (0.42, 0.56) with a load. Without sprint it would be (0.15, 0.2). The length check above
        // also prevents a division by zero.
        return move / length * (_shown!.CarryState == ECarryState.None ? 1 : LoadedShare); // nobody sprints with a barrel in the arms
    }

    /// <summary>Asked anew each time, since the officer may appear here later than the order to follow.</summary>
    private Vector3 DirectionOf(uint officer) =>
        _network.Objects.GetValueOrDefault(officer)?.Object.Find<IInputSource>()?.MovementDirection ?? Vector3.Zero;

    private void OnInputSourceSet(uint officer) => _escort = officer;
    private void OnInputSourceRemoved() => _escort = null;
}
