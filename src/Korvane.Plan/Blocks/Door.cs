using System.Numerics;

namespace Korvane.Plan;

/// <summary>Glass where people are served, wood where they live, planks where they work. A door is the same from both sides.</summary>
public enum DoorKind : byte { Glass, Wood, Planks }

/// <summary>The way into a house that has a name.</summary>
/// <param name="Step">Where somebody stands who wants to go in.</param>
/// <param name="Facing">Away from the house.</param>
public readonly record struct Door(Vector3 Step, Vector2 Facing, DoorKind Kind);
