using Korvane.Game.Core.Player.Actions;
using Korvane.Game.Infrastructure.GroundRaycast;
using Korvane.Game.Infrastructure.LocalPlayerProvider;

namespace Korvane.Game.Core.Teleport;

/// <summary>
/// The way to put the local player somewhere else, whatever they are doing. Nothing moves them until all who asked for it
/// have let go, since there may be no ground yet.
/// </summary>
public sealed class PlayerStandstill(ILocalPlayerProvider players, GroundRaycastService ground)
{
    private const float Reach = 2;

    private readonly HashSet<object> _owners = [];

    /// <param name="keepsSeat">The player travels in their vehicle.</param>
    public void Hold(object owner, bool keepsSeat = false)
    {
        _owners.Add(owner);
        if (players.Player is { Transform.Object.IsDestroyed: false } player)
            Relocation.LetGo(player, keepsSeat);
        Apply();
    }

    /// <summary>Whatever has happened to the body meanwhile. Who sits in a vehicle by now stays there.</summary>
    public void Put(Vector3 position, Quaternion rotation)
    {
        if (players.Player is not { Transform.Object.IsDestroyed: false } player)
            return;

        Relocation.LetGo(player, keepsSeat: true);
        Apply();
        if (player.Transform.Parent is null)
            player.Transform.SetPose(position, rotation);
    }

    public void Release(object owner)
    {
        if (_owners.Remove(owner))
            Apply();
    }

    private void Apply()
    {
        if (players.Player is not { Transform.Object.IsDestroyed: false } player)
            return;

        var isFree = _owners.Count == 0;
        var (isOnFoot, isFlying) = (player.Transform.Parent is null, Relocation.IsFlying(player));
        if (isFree && isOnFoot && !isFlying)
            StandOnGround(player.Transform);
        player.Movement.Enabled = isFree;
        player.Controller.Enabled = isFree && isOnFoot && !isFlying; // who sits is carried
        if (isFree)
            Relocation.LieDownAgain(player);
    }

    /// <summary>Somebody who was put a hand's breadth too low would fall through the city.</summary>
    private void StandOnGround(Transform feet)
    {
        var above = feet.Position + Vector3.UnitY * Reach;
        if (ground.TryGetGround(above, -Vector3.UnitY, Reach, LayerMask.Of(Layers.Default), out var hit))
            feet.Position = hit.Point;
    }
}
