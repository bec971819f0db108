namespace Korvane.Game.Meta.Demorgan;

/// <summary>On the root of the jail.</summary>
public sealed class DemorganInterior : Component
{
    /// <summary>Where a prisoner is put.</summary>
    public required Transform EnterPoint { get; init; }
}
