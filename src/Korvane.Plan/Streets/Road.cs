namespace Korvane.Plan;

/// <summary>A road with a name; the streets between them have none.</summary>
/// <param name="Route">Survey points and places along it.</param>
/// <param name="Lanes">In both directions together.</param>
/// <param name="Trees">What stands along it.</param>
public sealed record Road(string Name, string RussianName, string Route, int Lanes, int SpeedLimit, TreeKind Trees = TreeKind.Plane)
{
    /// <summary>Metres. Streets without a name bend so, too.</summary>
    internal const float UsualCornerRadius = 80;

    private const float LaneWidth = 3.3f;

    public static IReadOnlyList<Road> All { get; } =
    [
        new("Ring Road", "Кольцевая", "b1 b2 b3 b4 c4 r4 d4 e4 e3 e2 e1 d1 s2 r1 s1 c1 b1", 6, 90),
        new("Long Avenue", "Долгий проспект", "a2 s5 b2 c2 r2 d2 e2 s7 f2", 4, 60, TreeKind.Lime),
        new("Cypress Avenue", "Кипарисовый проспект", "m1 c1 c2 c3 c4 s6 c5", 4, 60, TreeKind.Cypress),
        new("Foundry Avenue", "Плавильный проспект", "m3 d1 d2 d3 d4", 4, 60),
        new("Lyceum Street", "Лицейская", "b3 c3 r3 d3 e3", 4, 60, TreeKind.Lime),
        // Begins on the east bank, since two roads can't share one bridge.
        new("The Slant", "Косая", "-2079,309 x3 d3", 4, 40),
        new("Shore Drive", "Береговая", "b1 -5950,-1500 -5500,-2350 -4700,-2050 m1 m2 -2520,-1480 s1", 2, 60, TreeKind.Palm),
        new("Mole Road", "Маячная", "m2 -3130,-1900 -2700,-2750", 2, 30, TreeKind.None),
        new("Dock Road", "Портовая", "e1 1150,-1900 300,-2050 m3 -1250,-1600 s2", 4, 60, TreeKind.None),
        new("Runway Road", "Аэродромная", "s5 -6750,1250 b3", 2, 70, TreeKind.None),
        new("Harvest Road", "Урожайная", "b4 -6200,3500 -5900,4750 s6", 2, 70),
        new("Lakeside Road", "Озёрная", "s6 -2900,5200 m4 -950,3900 d4", 2, 70, TreeKind.None),
        new("Serpentine", "Серпантин", "d4 150,3300 950,3650 450,4300 1350,4750 200,5250 m4", 2, 50, TreeKind.None) { HasHairpins = true },
        new("Camp Road", "Лагерная", "e3 1800,1450 s7", 2, 50),
    ];

    public float HalfWidth => Lanes * LaneWidth / 2 + (Lanes > 4 ? 1.2f : 0.5f);

    internal bool HasHairpins { get; init; }
    internal float CornerRadius => HasHairpins ? 20 : UsualCornerRadius;

    public override string ToString() => Name;
}
