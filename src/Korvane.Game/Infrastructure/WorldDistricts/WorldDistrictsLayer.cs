namespace Korvane.Game.Infrastructure.WorldDistricts;

/// <summary>The shapes that touch one cell, as a part of the layer's entries.</summary>
public readonly record struct WorldDistrictCell(int EntryStart, int EntryCount);

/// <param name="Index">Number of the shape.</param>
/// <param name="PointCount">Its corners in the layer's points; 0 when it covers the whole cell.</param>
public readonly record struct WorldDistrictCellEntry(int Index, int PointStart, int PointCount);

/// <summary>Named shapes on the ground, sorted into the cells of a grid so that a look costs next to nothing.</summary>
public sealed record WorldDistrictsLayer
{
    /// <summary>The names of the shapes.</summary>
    public IReadOnlyList<string> Ids { get; init; } = [];

    public WorldDistrictCell[] Cells { get; init; } = [];
    public WorldDistrictCellEntry[] Entries { get; init; } = [];

    /// <summary>x and z.</summary>
    public Vector2[] Points { get; init; } = [];

    /// <summary>-1 where there is no shape.</summary>
    public int GetIndex(int cellIndex, Vector3 position)
    {
        foreach (var entry in EntriesOf(cellIndex))
        {
            if (entry.PointCount == 0
                || WorldDistrictsUtils.Contains(Points.AsSpan(entry.PointStart, entry.PointCount), new(position.X, position.Z)))
                return entry.Index;
        }

        return -1;
    }

    /// <summary>-1 for a name that no shape has.</summary>
    public int GetIndex(string id) => Ids.ToList().IndexOf(id);

    /// <summary>One shape covers all of the cell.</summary>
    public bool TryGetWholeCell(int cellIndex, out int index) =>
        (index = EntriesOf(cellIndex) is [{ PointCount: 0 } whole] ? whole.Index : -1) >= 0;

    public string GetId(int index) => index >= 0 && index < Ids.Count ? Ids[index] : "";

    /// <summary>Somebody may come into another shape without leaving the cell.</summary>
    public bool IsShared(int cellIndex) => !EntriesOf(cellIndex).IsEmpty && !TryGetWholeCell(cellIndex, out _);

    private ReadOnlySpan<WorldDistrictCellEntry> EntriesOf(int cellIndex) => (uint)cellIndex < Cells.Length
        ? Entries.AsSpan(Cells[cellIndex].EntryStart, Cells[cellIndex].EntryCount)
        : [];
}
