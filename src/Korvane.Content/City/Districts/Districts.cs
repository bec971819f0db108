/*
 * Holds the one shared instance of each district and finds them again by place or by name. At asks
 * each border in turn whether it contains a position, while Named compares names exactly, capitals
 * included, and throws with the list of districts when nothing fits. Both search All, so a
 * district missing from that list is found by neither.
 */
using System.Numerics;

namespace Korvane.Content.City;

public static class Districts
{
    public static District OldQuay { get; } = new OldQuay();
    public static District Saltgate { get; } = new Saltgate();
    public static District Patchwork { get; } = new Patchwork();
    public static District SaltPans { get; } = new SaltPans();
    public static District Strand { get; } = new Strand();
    public static District OrchardRow { get; } = new OrchardRow();
    public static District LindenBank { get; } = new LindenBank();
    public static District Exchange { get; } = new Exchange();
    public static District Assembly { get; } = new Assembly();
    public static District Lyceum { get; } = new Lyceum();
    public static District Eastgate { get; } = new Eastgate();
    public static District Brickworks { get; } = new Brickworks();
    public static District Port { get; } = new Port();
    public static District GannetCamp { get; } = new GannetCamp();
    public static District KestrelField { get; } = new KestrelField();
    public static District WindmillFields { get; } = new WindmillFields();
    public static District HeronLake { get; } = new HeronLake();
    public static District PineHeights { get; } = new PineHeights();

    /// <summary>
    /// Must stay below the properties above: static initialisers run from top to bottom, and placed
    /// higher this list would be filled with nulls.
    /// </summary>
    public static IReadOnlyList<District> All { get; } =
    [
        OldQuay, Saltgate, Patchwork, SaltPans, Strand, OrchardRow, LindenBank, Exchange, Assembly, Lyceum, Eastgate, Brickworks, Port,
        GannetCamp, KestrelField, WindmillFields, HeronLake, PineHeights,
    ];

    /// <summary>Null at sea and beyond the hills.</summary>
    public static District? At(Vector2 position)
    {
        for (var i = 0; i < All.Count; i++)
        {
            // The first match wins, so where two borders overlap the order of All decides.
            if (Polygon.Contains(All[i].Border, position))
                return All[i];
        }

        return null;
    }

    /// <summary>For names that somebody typed.</summary>
    public static District Named(string name) =>
        All.FirstOrDefault(district => district.Name == name) ?? throw new ArgumentException($"No district is called \"{name}\". There are {string.Join(", ", All)}.");
}
