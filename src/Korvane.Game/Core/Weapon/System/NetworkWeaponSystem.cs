using Korvane.Game.Core.Player.Network;
using Quillon.Network;

namespace Korvane.Game.Core.Weapon.System;

/// <summary>The weapon in a player's hand, and its shots.</summary>
public interface INetworkWeaponSystem : INetworkSystem
{
    /// <summary>Frees the hands without an animation, if there is a weapon in them.</summary>
    void ClientRemoveWeaponImmediately();
}

public sealed partial class NetworkWeaponSystem : NetworkComponent, INetworkWeaponSystem
{
    public void ClientRemoveWeaponImmediately() { } // nobody can hold one yet
}
