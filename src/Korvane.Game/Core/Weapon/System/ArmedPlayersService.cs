/*
 * Keeps the set of players who hold a weapon, and enables the HitBoxes of the players around while
 * that set is not empty. Follow takes in a player and listens to the weapon system. What it hears
 * goes through Tell, which calls Switch on the others only when the set gets its first member or
 * loses its last.
 */
using Korvane.Game.Core.Player;
using Korvane.Game.Core.Player.HitBox;
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Korvane.Game.Meta.Players;

namespace Korvane.Game.Core.Weapon.System;

/// <summary>While somebody around has a weapon in the hand, the others have the parts that shots can meet.</summary>
public sealed class ArmedPlayersService : IDisposable
{
    private readonly NearbyPlayersService _others;
    private readonly HashSet<IPlayer> _armed = [];
    private IPlayer? _player; // null until the spawn

    public ArmedPlayersService(NearbyPlayersService others, ILocalPlayerProvider players)
    {
        _others = others;
        others.PlayerAdded += Follow;
        others.PlayerRemoved += Forget;
        // The field is set before Follow runs, so Switch already knows the local player and leaves
        // these boxes alone.
        players.GetPlayerOnSpawned(player => Follow(_player = player));
        foreach (var other in others.GetPlayers())
            Follow(other);
    }

    public void Dispose()
    {
        _others.PlayerAdded -= Follow;
        _others.PlayerRemoved -= Forget;
    }

    private void Follow(IPlayer player)
    {
        if (player.NetworkSystems.Get<INetworkWeaponSystem>() is not { } weapons)
            return;

        weapons.WeaponChanged += weapon => Tell(player, weapon is not null);
        // A newcomer needs the present state at once, as Tell may find nothing changed.
        Switch(player);
        Tell(player, weapons.Weapon is not null);
    }

    private void Forget(IPlayer player) => Tell(player, isArmed: false);

    private void Tell(IPlayer player, bool isArmed)
    {
        var before = _armed.Count > 0;
        if (isArmed)
            _armed.Add(player);
        else
            _armed.Remove(player);
        // From one armed player to two nothing is switched; from one to none the boxes go off.
        if (_armed.Count > 0 == before)
            return;

        foreach (var other in _others.GetPlayers())
            Switch(other);
    }

    private void Switch(IPlayer player)
    {
        if (player != _player)
            player.Transform.Object.Find<HitBoxes>()?.Enabled = _armed.Count > 0;
    }
}
