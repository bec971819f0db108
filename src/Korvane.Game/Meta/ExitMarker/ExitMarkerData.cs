namespace Korvane.Game.Meta.ExitMarker;

/// <param name="OrderedId">The number that players saw above the head of who left.</param>
/// <param name="DateTime">UTC.</param>
public readonly record struct ExitMarkerData(uint OrderedId, DateTime DateTime);
