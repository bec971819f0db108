namespace Korvane.Plan;

/// <summary>What all places of a kind have in common.</summary>
/// <param name="Name">The word before the number of a place.</param>
/// <param name="Room">See <see cref="Place.Room"/>.</param>
/// <param name="Reach">See <see cref="Place.Reach"/>.</param>
internal sealed record PlaceKind(string Name, InteriorKind? Room = null, float Reach = 15);
