namespace Korvane.Content.City;

/// <summary>The shapes of those who live in every street. Making them belongs on a worker.</summary>
public sealed class TownAnimals
{
    internal BirdShapes Pigeon { get; } = BirdShapes.Pigeon();
    internal BirdShapes Gull { get; } = BirdShapes.Gull();
    internal CatShapes[] Cats { get; } = [new("D98A3D", "F6E9D5"), new("2E2C30", "F1EBDD"), new("8C8F94", "D9D6CF")];
}
