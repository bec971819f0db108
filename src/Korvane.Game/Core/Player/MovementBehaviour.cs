using Quillon;

namespace Korvane.Game.Core.Player;

/// <summary>Moves the local player by what the animation and the current action say.</summary>
public sealed class MovementBehaviour : Component;
