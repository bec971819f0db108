namespace Korvane.Game.Core.Player;

/// <summary>The person that this client plays stands in the world and has all services.</summary>
public readonly record struct LocalPlayerSpawnedMessage(IPlayer Player);
