namespace Korvane.Game.Core.Minigames.MinigamesService;

/// <summary>What a feature tells its game when it begins. Each kind of game has an interface of its own.</summary>
public interface IMinigameParameters;
