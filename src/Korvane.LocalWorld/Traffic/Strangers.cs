using System.Numerics;
using Korvane.Plan;

namespace Korvane.LocalWorld.Traffic;

/// <summary>Those near a driver who claim no part of the road: players, people, and cars that stand about. It knows the way past them.</summary>
internal sealed class Strangers(Roadway roadway, Route route)
{
    /// <summary>Metres of the route that they may fill, one behind the other, and still be passed.</summary>
    public const int LongestRow = 30;

    private const float Step = 0.1f, Farthest = 6; // metres aside

    private readonly List<Footprint> _near = [];

    public void Find(Vector2 place, float metres)
    {
        _near.Clear();
        roadway.CollectStrangers(place, metres, _near);
    }

    /// <summary>Metres from which on the car would touch somebody; negative if it does already.</summary>
    public float RoomAt(Vector2 place)
    {
        var room = float.MaxValue;
        foreach (var stranger in _near)
            room = Math.Min(room, Vector2.Distance(stranger.Nearest(place), place) - stranger.Radius - Route.HalfWidth);
        return room;
    }

    public bool AreAt(int metre) => RoomAt(route[metre].Place) < 0;

    public bool AreIn(in Footprint ground)
    {
        foreach (var stranger in _near)
        {
            if (ground.IsWithin(0, stranger))
                return true;
        }

        return false;
    }

    /// <summary>Only who leaves the lane has to look out for the cars at both kerbs.</summary>
    public void AddScenery(int metre)
    {
        var point = route[metre];
        roadway.CollectScenery(point.Place + point.Right, _near);
        roadway.CollectScenery(point.Place - point.Right * Lane.Width, _near);
    }

    /// <summary>Bends the route round them, to the right where there is room, or else over the other side of the street. False where neither has any.</summary>
    /// <param name="first">Where the car would touch the first of them.</param>
    /// <param name="between">Metres that it needs between two of them to come back to its lane.</param>
    public bool LeadPast(int first, int between)
    {
        var last = first;
        for (var i = first + 1; i <= last + between && last < first + LongestRow; i++)
            last = AreAt(i) ? i : last;

        AddScenery(first);
        foreach (var side in (ReadOnlySpan<int>)[1, -1])
        {
            for (var metres = Step; metres <= Farthest; metres += Step)
            {
                if (!HasRoom(first, last, side, metres))
                    continue;

                route.Pass(first, last, side * metres);
                return true;
            }
        }

        return false;
    }

    /// <summary>The whole car has to fit: on the way out and back its tail cuts the corner.</summary>
    private bool HasRoom(int first, int last, int side, float metres)
    {
        const int HalfCar = 2;
        for (var i = first - Route.Ramp; i <= last + Route.Ramp; i++)
        {
            if (metres * Route.ShareOfBend(i, first, last) > route[i].RoomAside(side))
                return false;

            if (AreIn(new Footprint(PlaceAt(i - HalfCar), PlaceAt(i + HalfCar), Route.HalfWidth)) || (route[i].On is null && AreIn(BodyInTurn(i))))
                return false;
        }

        return true;

        Vector2 PlaceAt(int metre) => route[metre].Place + route[metre].Right * (side * metres * Route.ShareOfBend(metre, first, last));

        // The car stays straight where its way is round, so nose and tail swing out of it.
        Footprint BodyInTurn(int metre)
        {
            var (front, rear) = (PlaceAt(metre + 1), PlaceAt(metre - 1));
            var (middle, half) = ((front + rear) / 2, front - rear);
            return new Footprint(middle - half, middle + half, Route.HalfWidth);
        }
    }
}
