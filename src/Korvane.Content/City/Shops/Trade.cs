using Korvane.Content.Objects;
using Quillon;

namespace Korvane.Content.City;

/// <summary>How a shop is fitted out: shelves all over, wares hung on the wall, tables before a counter, a hall with a desk, or one long table.</summary>
internal enum Fitting : byte { Shelves, Hung, Tables, Hall, LongTable }

/// <summary>What a shop puts out on the pavement.</summary>
internal enum Wares : byte { None, Crates, Buckets, Boxes, Board, Barrels, Shrubs }

/// <summary>What a shop lives on. It decides what is seen in its windows, above them and before them.</summary>
/// <param name="Wall">The colour of its room.</param>
/// <param name="Goods">The first is its emblem.</param>
/// <param name="Names">Each is a paint, an English and a Russian name, divided by "/". Without any it is the room of certain places only.</param>
internal sealed record Trade(string Id, Fitting Fitting, Wares Wares, string Wall, Motif[] Goods, params string[] Names)
{
    /// <summary>The colour of the lower part of its walls.</summary>
    public string Dado { get; init; } = "B08C64";

    /// <summary>Some of the goods stand right behind the glass.</summary>
    public bool HasDisplay => Fitting is Fitting.Shelves or Fitting.Hung;

    /// <summary>Of its counter and its lamps.</summary>
    public string Paint => Names.Length > 0 ? Names[0].Split('/')[0] : Dado;

    /// <summary>Furniture at the back wall, and between it and the window.</summary>
    public ObjectKind[] AtWall { get; init; } = [];
    public ObjectKind[] Ahead { get; init; } = [];
}

/// <summary>One of the names of a trade.</summary>
/// <param name="Number">Among all names.</param>
/// <param name="Room">The number of its trade, which the walls pass on to the renderer.</param>
internal sealed record Shop(int Number, int Room, Trade Trade, Color Paint, string Name, string RussianName);
