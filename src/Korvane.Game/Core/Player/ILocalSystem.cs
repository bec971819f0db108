namespace Korvane.Game.Core.Player;

/// <summary>What only the local player has. Each is found by the interface that derives from this one.</summary>
public interface ILocalSystem;
