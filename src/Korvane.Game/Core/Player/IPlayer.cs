namespace Korvane.Game.Core.Player;

/// <summary>A person in the city, as the rest of the game sees them.</summary>
public interface IPlayer;
