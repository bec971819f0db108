/*
 * Keeps the city's colours in one place: named hex strings, and two lists that are read by number.
 */
using Quillon;

namespace Korvane.Content.City;

/// <summary>The paints that the city buys by the barrel.</summary>
internal static class Hues
{
    public const string Iron = "2F3A3C", Wood = "D9B48C", White = "F6F1E6", Cream = "EADFC6", Stone = "DCCFB8", Coral = "E06A50",
        Amber = "F2B13E", Teal = "2F7F83", Navy = "27456B", Green = "3F6B55", Copper = "5F9A88", Bulb = "FFD08A", Leaf = "6F9048", Rust = "9C5B3F";

    private static readonly Color[] Cloths = List("E0604A 2F8A93 F2B13E 4F7FB8 5E9E68 E58AA2 7E6BB5");
    private static readonly Color[] Flowers = List("E2403F F27FA8 F7C83E F6F1E6 B565D8 F2803A");

    /// <summary>
    /// Numbers past the end wrap round, so Cloth(9) is entry 2. They must not be negative, since
    /// the remainder would be too.
    /// </summary>
    public static Color Cloth(int number) => Cloths[number % Cloths.Length];
    public static Color Flower(int number) => Flowers[number % Flowers.Length];
    /// <summary>
    /// Colours are parted by exactly one space.
    /// </summary>
    public static Color[] List(string hexes) => Array.ConvertAll(hexes.Split(' '), Color.FromHex);
}
