using Korvane.Game.Core.Player.Network;
using Quillon.Network;

namespace Korvane.Game.Core.Weapon.System;

/// <summary>The weapon in a player's hand, and its shots.</summary>
public interface INetworkWeaponSystem : INetworkSystem;

public sealed partial class NetworkWeaponSystem : NetworkComponent, INetworkWeaponSystem;
