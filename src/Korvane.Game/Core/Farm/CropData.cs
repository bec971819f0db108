namespace Korvane.Game.Core.Farm;

public enum ECropType : byte
{
    None = 0,
    Strawberry = 1,
    Apple = 2,
    Orange = 3,
    Carrot = 4,
    Cabbage = 5,
    Raspberry = 6,
    Blueberry = 7,
}

/// <summary>A crop and the level of farming that goes with it.</summary>
public readonly record struct CropLevelData(byte Level, ECropType CropType);

public readonly record struct NetworkCropData(CropLevelData LevelData, bool IsAvailable);

public readonly record struct FarmingSkillData(int Level, int HarvestsToNextLevel, float LevelProgress);
