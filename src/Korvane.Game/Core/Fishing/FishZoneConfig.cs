using Korvane.Game.Core.Data;

namespace Korvane.Game.Core.Fishing;

/// <summary>One place to stand at the water. A server knows it by its number within the zone.</summary>
/// <param name="Scale">How large its volume is.</param>
public sealed record ZoneTrigger(uint Id, PointData Point, Vector3 Scale);

/// <summary>A named place by the water, with the spots that belong to it.</summary>
/// <param name="Position">Where its sign stands on the maps.</param>
public sealed record FishZoneConfig(uint Id, string Name, Vector3 Position, IReadOnlyList<ZoneTrigger> Triggers);
