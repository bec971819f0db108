namespace Korvane.Game.Core.Player;

/// <summary>What the features know about a player.</summary>
public sealed class PlayerInfo;
