using Quillon.Interface;

namespace Korvane.Game.Core.Minigames.FarmMinigame;

/// <summary>What a crop grows on, seen from near.</summary>
/// <param name="Build">Of the size of the picture.</param>
/// <param name="Points">Where something ripe may be, counted from its middle.</param>
public sealed record FarmBackground(Func<Widget> Build, IReadOnlyList<Vector2> Points, int InteractionButtonsCount = 1);
