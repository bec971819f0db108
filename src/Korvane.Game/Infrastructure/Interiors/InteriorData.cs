using Korvane.Game.Infrastructure.Dimension;

namespace Korvane.Game.Infrastructure.Interiors;

/// <summary>The rooms that a player is in.</summary>
/// <param name="Revision">Grows with every order, so that the same order counts again.</param>
/// <param name="SceneName">Key of their scene; empty outside.</param>
/// <param name="SpawnPosition">The place in the city that they belong to.</param>
/// <param name="SpawnInPlace">The player stays where the server has put them.</param>
/// <param name="IsPreview">Only a visit: nothing can be used.</param>
public readonly record struct InteriorData(
    uint Revision, string? SceneName, EDimensionType Type, Vector3 SpawnPosition, bool SpawnInPlace, bool IsPreview);
