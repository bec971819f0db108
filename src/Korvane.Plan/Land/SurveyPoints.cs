/*
 * Turns short strings of point names into coordinates, so that roads, coast, river and heights
 * share the same places. The table is read once into Points; Route looks words up there and reads
 * unknown ones as numbers, and Outline drops the heights. A misspelt name or a double space
 * therefore ends in a FormatException from Read. Moving a point in the table moves whatever is
 * built from its name.
 */
using System.Globalization;
using System.Numerics;

namespace Korvane.Plan;

/// <summary>The points on which roads, borders and heights of the city hang. X goes east, z north, y is above the sea.</summary>
internal static class SurveyPoints
{
    /// <summary>
    /// Entries are x, z and height, without spaces inside, because names and numbers are told apart
    /// by taking words in pairs.
    /// </summary>
    private const string Text = """
        a0 -7700,-1900,2   k1 -6750,-2450,2   b0 -5500,-2750,3  k2 -4650,-2400,2  c0 -3900,-2000,3  k3 -3150,-1820,3
        k4 -2500,-1760,3   r0 -1950,-1800,3   k5 -1400,-1980,4  d0 -600,-2260,4   k6 300,-2700,4    e0 1300,-2950,5
        f0 2300,-2500,5    a1 -7700,-700,5    b1 -5250,-750,12  c1 -3900,-950,10  s1 -2500,-960,8   r1 -2050,-1000,12
        s2 -1250,-1040,9   d1 -450,-1100,9    e1 1000,-650,11   f1 2300,-750,14   a2 -7700,250,10   s5 -6800,430,12
        b2 -5900,350,15    c2 -4150,50,30     r2 -2150,300,11   d2 -500,500,13    e2 1400,350,18    s7 1850,310,21
        f2 2300,250,24     q2 -2050,900,8     x3 -1400,850,14   b3 -5850,1500,16  c3 -4050,1600,20  r3 -2450,1550,14
        d3 -550,1650,18    e3 1250,1500,26    q1 -2800,2300,8   a4 -7700,2450,18  b4 -5150,2550,20  c4 -3900,3000,18
        r4 -2500,3050,13   d4 -700,2850,32    e4 600,2350,48    f4 2300,2600,60   s6 -3850,4950,26  a5 -7700,5850,30
        c5 -3900,5850,36   d5 -850,5850,70    f5 2300,5850,130  m1 -3900,-1750,4  m2 -3150,-1560,4  m3 -520,-1760,5
        m4 -1500,4950,30
        """;

    /// <summary>
    /// A name that occurs twice makes ToDictionary throw, and then the whole class fails to
    /// initialize.
    /// </summary>
    private static readonly Dictionary<string, Vector3> Points = Text
        .Split((char[])[' ', '\n', '\r'], StringSplitOptions.RemoveEmptyEntries)
        .Chunk(2).ToDictionary(pair => pair[0], pair => Read(pair[1]));

    /// <summary>Names and bare "x,z" pairs, separated by spaces. The height of a bare pair is unknown: NaN.</summary>
    public static Vector3[] Route(string text) => Array.ConvertAll(text.Split(' '), word => Points.TryGetValue(word, out var point) ? point : Read(word));

    /// <summary>
    /// North ends up in Y of the flat vector.
    /// </summary>
    public static Vector2[] Outline(string text) => Array.ConvertAll(Route(text), point => new Vector2(point.X, point.Z));

    private static Vector3 Read(string text)
    {
        // The invariant culture keeps the point as decimal sign whatever the regional settings
        // are.
        var parts = Array.ConvertAll(text.Split(','), part => float.Parse(part, CultureInfo.InvariantCulture));
        // The height moves to the middle: "-1400,-1980,4" becomes (-1400, 4, -1980), and
        // "-2500,3700" becomes (-2500, NaN, 3700).
        return new(parts[0], parts.Length > 2 ? parts[2] : float.NaN, parts[1]);
    }
}
