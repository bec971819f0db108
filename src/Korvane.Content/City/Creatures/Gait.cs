namespace Korvane.Content.City;

/// <summary>All that an animal does which stays on the ground or on the water.</summary>
/// <param name="Speed">Metres a second.</param>
internal sealed record Gait(Flip Standing, Flip Feeding, Flip Walking, float Speed);
