using Quillon.Network;

namespace Korvane.Game.Infrastructure.Network.CustomNetworkManager;

/// <summary>The player has chosen a place. Carries the option's own index, not its position in the list.</summary>
[NetworkMessage]
public readonly partial record struct PlayerSpawnMessage(int OptionSelectedIndex);
