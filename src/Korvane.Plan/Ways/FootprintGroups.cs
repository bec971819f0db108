using System.Numerics;

namespace Korvane.Plan;

/// <summary>Finds those of a list that are near a place. What follows each other there mostly lies side by side, so a few are passed by at a time.</summary>
internal sealed class FootprintGroups
{
    private const int Together = 8;

    private readonly Footprint[] _all;
    private readonly (Vector2 Min, Vector2 Max)[] _bounds;

    public FootprintGroups(List<Footprint> all)
    {
        _all = [.. all];
        _bounds = [.. _all.Chunk(Together).Select(static few => (
            few.Select(static one => Vector2.Min(one.From, one.To) - new Vector2(one.Radius)).Aggregate(Vector2.Min),
            few.Select(static one => Vector2.Max(one.From, one.To) + new Vector2(one.Radius)).Aggregate(Vector2.Max)))];
    }

    public ReadOnlySpan<Footprint> All => _all;

    /// <summary>The number of the first one within so many metres, from a number on; −1 without any.</summary>
    public int Find(float metres, Vector2 place, int from = 0)
    {
        for (var i = from; i < _all.Length; i++)
        {
            if (i % Together == 0 && IsFar(_bounds[i / Together], metres, place))
                i += Together - 1;
            else if (_all[i].IsWithin(metres, place))
                return i;
        }

        return -1;
    }

    public void Collect(float metres, Vector2 place, List<Footprint> found)
    {
        for (var i = Find(metres, place); i >= 0; i = Find(metres, place, i + 1))
            found.Add(_all[i]);
    }

    private static bool IsFar((Vector2 Min, Vector2 Max) bounds, float metres, Vector2 place) =>
        Vector2.DistanceSquared(Vector2.Clamp(place, bounds.Min, bounds.Max), place) > metres * metres;
}
