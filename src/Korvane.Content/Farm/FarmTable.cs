using System.Numerics;
using Korvane.Game.Core.Farm;
using Korvane.Game.Meta.Skills;
using Korvane.Plan;

namespace Korvane.Content.Farm;

/// <summary>What can be planted, where, and what it pays. Both sides read it.</summary>
public static class FarmTable
{
    public const uint RentPerHour = 800;

    public static SkillProgressionData Skill { get; } = new()
    {
        SkillType = ESkillType.Farming, NameLocalizationKey = "_skillFarming", LevelUpThresholds = [60, 180, 360, 620, 960, 1400],
    };

    private const float ToSign = 17, ToWay = 13.2f; // metres from the middle

    public static IReadOnlyList<Place> Farms { get; } = [.. Places.All.Where(static place => place.Kind == "farm")];

    /// <summary>In the order of the levels at which they open.</summary>
    public static IReadOnlyList<CropPay> Crops { get; } =
    [
        new(ECropType.Strawberry, 1, 30), new(ECropType.Carrot, 2, 32), new(ECropType.Cabbage, 3, 35), new(ECropType.Apple, 4, 38),
        new(ECropType.Raspberry, 5, 41), new(ECropType.Orange, 6, 44), new(ECropType.Blueberry, 7, 47),
    ];

    public static CropPay Get(ECropType crop) => Crops.First(known => known.Type == crop);

    /// <summary>Beside the way between the fields; those of two neighbours stand apart.</summary>
    public static Vector2 SignOf(Place farm, int field)
    {
        var middle = FarmFields.MiddleOf(farm, field);
        var side = MathF.Sign(middle.Y - farm.Position.Y);
        return new(middle.X - side * ToSign, middle.Y - side * ToWay);
    }

    /// <summary>Where something grows: four rows of five.</summary>
    public static IEnumerable<Vector2> PlantsOf(Place farm, int field)
    {
        foreach (var z in (float[])[-9.2f, -3.8f, 3.8f, 9.2f])
        {
            for (var x = -16; x <= 16; x += 8)
                yield return FarmFields.MiddleOf(farm, field) + new Vector2(x, z);
        }
    }
}

/// <param name="Level">Of farming, from which on it can be planted.</param>
/// <param name="Pay">For each harvest.</param>
public sealed record CropPay(ECropType Type, byte Level, uint Pay);
