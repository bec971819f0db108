using System.Numerics;
using Korvane.Game.Core.Player.Actions;
using Korvane.Game.Infrastructure.GroundRaycast;
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Quillon;

namespace Korvane.Game.Core.Teleport;

/// <summary>
/// Keeps the local player where they are while there may be no ground below: nothing moves them until all who asked for
/// it have let go.
/// </summary>
public sealed class PlayerStandstill(ILocalPlayerProvider players, GroundRaycastService ground)
{
    private const float Reach = 2;

    private readonly HashSet<object> _owners = [];

    public void Hold(object owner)
    {
        _owners.Add(owner);
        LetGo();
        Apply();
    }

    /// <summary>Somewhere else, whatever has happened to the body meanwhile. Who sits in a vehicle stays there.</summary>
    public void Put(Vector3 position, Quaternion rotation)
    {
        LetGo();
        Apply();
        if (players.Player is { Transform.Parent: null } player)
            player.Transform.SetPose(position, rotation);
    }

    public void Release(object owner)
    {
        if (_owners.Remove(owner))
            Apply();
    }

    /// <summary>A climb would draw them back to its edge, and a fall to where the body lies.</summary>
    private void LetGo()
    {
        if (players.Player is { ActionStateMachine: { } actions, SyncDataFromServer.IsKnocked: false }
            && (actions.CurrentStateIs(typeof(ParkourState)) || actions.CurrentStateIs(typeof(RagdollState))))
            actions.Enter<IdleState>();
    }

    private void Apply()
    {
        if (players.Player is not { Transform.Object.IsDestroyed: false } player)
            return;

        var isFree = _owners.Count == 0;
        var isOnFoot = player.Transform.Parent is null;
        if (isFree && isOnFoot)
            StandOnGround(player.Transform);
        player.Movement.Enabled = isFree;
        player.Controller.Enabled = isFree && isOnFoot; // who sits is carried
    }

    /// <summary>Somebody who was put a hand's breadth too low would fall through the city.</summary>
    private void StandOnGround(Transform feet)
    {
        var above = feet.Position + Vector3.UnitY * Reach;
        if (ground.TryGetGround(above, -Vector3.UnitY, Reach, LayerMask.Of(Layers.Default), out var hit))
            feet.Position = hit.Point;
    }
}
