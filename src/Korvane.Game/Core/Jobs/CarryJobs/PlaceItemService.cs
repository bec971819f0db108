using Quillon.Maths;

namespace Korvane.Game.Core.Jobs.CarryJobs;

/// <summary>What lies ready at each point.</summary>
public sealed class PlaceItemService(RandomSource random)
{
    /// <summary>By the number of the point.</summary>
    public IReadOnlyDictionary<int, uint> PlaceItems(IReadOnlyList<uint> items, int startPointsCount) =>
        Enumerable.Range(0, startPointsCount).ToDictionary(static point => point, _ => GetItem(items));

    public uint GetItem(IReadOnlyList<uint> items) => items.Count == 1 ? items[0] : GetRandomItem(items);

    private uint GetRandomItem(IReadOnlyList<uint> items) => items[random.Range(0, items.Count)];
}
