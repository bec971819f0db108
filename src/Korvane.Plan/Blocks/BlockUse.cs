namespace Korvane.Plan;

/// <summary>What the ground inside a ring of streets serves for.</summary>
public enum BlockUse : byte { Houses, Square, Park, Yard, Field, Wood, Meadow, Beach, River, Lake }
