/*
 * Describes one plant point, whose state decides which work is offered there.
 */
namespace Korvane.Game.Core.Farm;

public enum EFarmPointState : byte
{
    Empty = 0,
    Planted = 1,
    Grown = 2,
    Harvested = 3,
}

/// <summary>The place of one plant.</summary>
public readonly record struct FarmPointVisualData(Vector3 Position, int FieldIndex, EFarmPointState State);
