using Korvane.Game.Infrastructure.Interfaces;

namespace Korvane.Game.Core.Player;

/// <summary>Part of a player that is set up once the player has turned out to be the local one.</summary>
public interface IInitializablePlayerSystem : ICustomInitializable;
