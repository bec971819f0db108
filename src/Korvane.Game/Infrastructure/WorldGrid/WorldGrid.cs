/*
 * Remembers in which cell of one grid its target was last found. SetTarget hands over the
 * transform, and UpdateIndex works out the cell anew, raising CellIndexChanged when it differs
 * from the stored one.
 */
namespace Korvane.Game.Infrastructure.WorldGrid;

/// <summary>Knows in which cell something is.</summary>
public sealed class WorldGrid(GridConfiguration configuration)
{
    private Transform? _target; // null before the spawn

    /// <summary>Old and new cell; -1 lies outside.</summary>
    public event Action<int, int>? CellIndexChanged;

    public GridConfiguration Configuration => configuration;
    /// <summary>
    /// Starts at 0, which is a real cell, so a target first found in cell 0 raises no event.
    /// </summary>
    public int CellIndex { get; private set; }

    public void SetTarget(Transform target) => _target = target;

    public void UpdateIndex()
    {
        if (_target is null)
            return;

        var old = CellIndex;
        CellIndex = WorldGridUtils.GetCellIndexByInversedCellSize(
            configuration.InverseCellSize, configuration.CellsPerRow, Constants.GameWorld.WorldOrigin, _target.Position);
        if (CellIndex != old)
            CellIndexChanged?.Invoke(old, CellIndex);
    }
}
