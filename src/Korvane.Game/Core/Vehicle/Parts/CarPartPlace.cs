namespace Korvane.Game.Core.Vehicle.Parts;

/// <summary>A part of one kind is mounted here, as a child of this object.</summary>
public sealed class CarPartPlace : Component
{
    public required ECarPartType PartType { get; init; }

    /// <summary>A rear wheel beside the usual four. The name says it, like the next.</summary>
    public bool IsExtra => Object.Name.Contains("Extra", StringComparison.OrdinalIgnoreCase);

    public LocationLabel LocationLabel => LocationLabel.FromName(Object.Name);
}
