namespace Korvane.Game.Core.MapData;

/// <summary>A marker that the server puts on the map.</summary>
public readonly record struct MapPoint(string? Id, Vector3 Position, string? MarkerTypeId, string? MarkerState);
