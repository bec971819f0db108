/*
 * Keeps the data of the gang war: the squares that belong to gangs at the start, and the colours,
 * gradients and signs by which gangs are told apart. All and Gangs do not refer to each other;
 * what joins them is the EFraction value, used as owner in one and as key in the other.
 */
using System.Numerics;
using Korvane.Game.Meta.Fraction;
using Korvane.Game.Meta.Fraction.Gang;
using Quillon;

namespace Korvane.Content.Map;

/// <summary>A square of the city that gangs fight for.</summary>
/// <param name="Side">Metres.</param>
public sealed record Territory(uint Id, EFraction Owner, Vector2 Centre, float Side);

/// <summary>
/// A square reaches half its side from the centre: territory 1, at (-5000, -250) with side 400,
/// covers -5200 to -4800 and -450 to -50. A gang may own several squares, as Gang1 does with 1 and
/// 6, but each id occurs once.
/// </summary>
public static class Territories
{
    /// <summary>As they stand on the first day.</summary>
    public static IReadOnlyList<Territory> All { get; } =
    [
        new(1, EFraction.Gang1, new(-5000, -250), 400),
        new(2, EFraction.Gang2, new(-6500, -150), 500),
        new(3, EFraction.Gang3, new(500, 1150), 450),
        new(4, EFraction.Gang4, new(1650, -1250), 500),
        new(5, EFraction.Gang5, new(700, -150), 450),
        new(6, EFraction.Gang1, new(-4550, -1450), 400),
    ];

    /// <summary>
    /// A gang needs an entry in all three dictionaries. MapMarks looks up the colour and the sign
    /// while it is being initialised, so a missing one there fails before any map is shown.
    /// </summary>
    public static GangsConfig Gangs { get; } = new()
    {
        GangColors = new Dictionary<EFraction, Color>
        {
            [EFraction.Gang1] = Color.FromHex("F07F2E"),
            [EFraction.Gang2] = Color.FromHex("22B8D6"),
            [EFraction.Gang3] = Color.FromHex("E0434F"),
            [EFraction.Gang4] = Color.FromHex("9B6BF2"),
            [EFraction.Gang5] = Color.FromHex("E85CA8"),
        },
        GangGradients = new Dictionary<EFraction, GangGradient>
        {
            [EFraction.Gang1] = new(Color.FromHex("FFC07A"), Color.FromHex("E0661A")),
            [EFraction.Gang2] = new(Color.FromHex("8FE9F7"), Color.FromHex("1590AD")),
            [EFraction.Gang3] = new(Color.FromHex("FF9A94"), Color.FromHex("C22F3C")),
            [EFraction.Gang4] = new(Color.FromHex("CDB4FF"), Color.FromHex("7B4BD6")),
            [EFraction.Gang5] = new(Color.FromHex("FFB3D6"), Color.FromHex("C93C86")),
        },
        GangSigns = new Dictionary<EFraction, MaterialIconKind>
        {
            [EFraction.Gang1] = MaterialIconKind.Baguette, [EFraction.Gang2] = MaterialIconKind.Bird, [EFraction.Gang3] = MaterialIconKind.Tram,
            [EFraction.Gang4] = MaterialIconKind.Infinity, [EFraction.Gang5] = MaterialIconKind.Butterfly,
        },
    };
}
