using Quillon.Interface;

namespace Korvane.Game.UI.Spawn;

/// <summary>A place where the player may begin.</summary>
/// <param name="Text">Already in the player's language.</param>
/// <param name="Index">The server's number for it.</param>
public sealed record SpawnVariantData(string Text, Picture? Image, int Index);
