using System.Numerics;
using Korvane.Plan;

namespace Korvane.LocalWorld.Inhabitants;

/// <summary>Benches and tables that a player's car has run over. Each client has them standing again once it was far away, and so has the world.</summary>
internal sealed class BrokenSeats(Street street)
{
    private const float Elbow = 0.35f, SeenWithin = 250; // metres

    private readonly HashSet<Haunt> _broken = [];

    public bool Has(Haunt seat) => _broken.Contains(seat);

    public void Update()
    {
        foreach (var (car, _) in street.Roadway.Moving)
        {
            Break(car, car.From);
            Break(car, car.To);
        }

        foreach (var seat in _broken)
        {
            if (street.Onlookers.Nearest(seat.Place) is not { } witness || Vector2.Distance(witness.Place, seat.Place) > SeenWithin)
                _broken.Remove(seat);
        }
    }

    private void Break(in Footprint car, Vector2 end)
    {
        if (street.Plan.BlockAt(end) is not { } block)
            return;

        var haunts = street.FurnishingOf(block).Haunts;
        for (var i = 0; i < haunts.Count; i++)
        {
            if (haunts[i].IsSeat && car.IsWithin(Elbow, haunts[i].Place))
                _broken.UnionWith(haunts[i].Group);
        }
    }
}
