// Only a server that several worlds share asks for these.
using Korvane.Game.Core.Player.Network;

namespace Korvane.Game.Core.Player;

/// <summary>A server has knocked a player out.</summary>
public readonly record struct PlayerKnockdownMessage(IPlayer Player, NetworkHitData HitData);
