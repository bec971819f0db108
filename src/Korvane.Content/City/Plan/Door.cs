using System.Numerics;

namespace Korvane.Content.City;

/// <summary>The way into a house that has a name.</summary>
/// <param name="Step">Where somebody stands who wants to go in.</param>
/// <param name="Facing">Away from the house.</param>
public readonly record struct Door(Vector3 Step, Vector2 Facing);
