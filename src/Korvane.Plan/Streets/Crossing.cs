namespace Korvane.Plan;

/// <summary>A point where lines of the map meet.</summary>
/// <param name="Legs">Driven streets that begin here.</param>
/// <param name="Reach">Half the width of the widest one.</param>
/// <param name="HasTrack">One of them is a dust road between fields, where nobody paints crossings.</param>
internal readonly record struct Crossing(int Legs, float Reach, bool HasRoad, bool HasBridge, bool HasTrack);
