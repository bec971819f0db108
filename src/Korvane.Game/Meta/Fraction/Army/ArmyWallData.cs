namespace Korvane.Game.Meta.Fraction.Army;

public enum EArmyWallState
{
    Solid = 0,
    Breakable = 1,
    Broken = 2,
}

/// <summary>One section of the wall.</summary>
public readonly record struct ArmyWallData(int Index, EArmyWallState State);
