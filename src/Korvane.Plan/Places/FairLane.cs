using System.Numerics;

namespace Korvane.Plan;

/// <summary>A lane of ten booths where newcomers try what can be done in the city.</summary>
public static class FairLane
{
    /// <summary>Metres by which its stones lie above the land.</summary>
    public const float Paving = Terrain.KerbHeight;

    /// <summary>From the middle of the lane to the counters.</summary>
    private const float Aside = 4.7f;

    private const float Z = -1250;

    internal static readonly Road Road = new("Fair Lane", "Ярмарочный переулок", "", 0, 0, TreeKind.Lime);

    /// <summary>Paved for walking, with room for a booth on each side.</summary>
    internal static readonly Street Street = new(StreetKind.Path, 2.2f, 6.6f, 0, 0, Road);

    /// <summary>It begins on Shore Drive, so that nobody can miss it.</summary>
    internal static readonly Vector2[] Line = [new(-2914, Z), new(-2511, Z)];

    /// <summary>Above the stones: the water of the paddling pool, to the knees of those who stand in it, and its rim.</summary>
    public const float PoolWater = 0.44f, PoolRim = 0.52f;

    /// <summary>Metres from its middle to the rim, inside.</summary>
    internal const float PoolEdge = 1.42f;

    public static IReadOnlyList<Booth> Booths { get; } =
    [
        New(BoothKind.Pond, "The Patient Pond", "Терпеливый пруд", -2884, 1),
        New(BoothKind.PaddlingPool, "Knee Deep", "По колено", -2870, -1),
        New(BoothKind.VegetableBed, "Six Carrots", "Шесть морковок", -2838, 1),
        New(BoothKind.Plates, "Seven Plates", "Семь тарелок", -2826, -1),
        New(BoothKind.PhotoCell, "Innocent Smile", "Улыбка невиновного", -2820, 1),
        New(BoothKind.Pies, "First Pie", "Первый пирожок", -2786, -1),
        New(BoothKind.Hats, "Somebody Else", "Кто-то другой", -2774, 1),
        New(BoothKind.Crates, "Ten Up, Ten Down", "Десять туда, десять обратно", -2736, -1),
        New(BoothKind.FirstAid, "Where Does It Hurt", "Где болит", -2718, 1),
        New(BoothKind.Wheels, "Spare Wheel", "Запаска", -2678, -1),
    ];

    /// <summary>Of the paddling pool.</summary>
    public static Vector2 PoolMiddle { get; } = Booths.First(static booth => booth.Kind == BoothKind.PaddlingPool) is var pool
        ? pool.Position - pool.Facing * 1.7f
        : default;

    public static Vector2 MiddleAt(float x) => new(x, Z);

    private static Booth New(BoothKind kind, string name, string russianName, float x, int side) =>
        new(kind, name, russianName, new(x, Z + side * Aside), new(0, -side));
}
