using System.Numerics;
using Korvane.Plan;

namespace Korvane.Content.City;

public enum SpotKind : byte
{
    /// <summary>On a bench, 0.47 m high.</summary>
    Seat,

    /// <summary>On a chair of the same height, with a table ahead.</summary>
    TableSeat,

    /// <summary>Behind a counter.</summary>
    Keeper,

    /// <summary>Before a counter.</summary>
    Customer,

    /// <summary>Where there is something to look at or to wait for.</summary>
    Standing,
}

/// <summary>A place for one person beside a thing.</summary>
public readonly record struct Spot(SpotKind Kind, Vector2 Place, Vector2 Facing)
{
    internal static IEnumerable<Spot> At(Prop prop)
    {
        return prop.Kind switch
        {
            PropKind.Bench => [Near(SpotKind.Seat, -0.42f, 0, 1), Near(SpotKind.Seat, 0.42f, 0, 1)],
            PropKind.CafeTable => [Near(SpotKind.TableSeat, 0, -0.8f, 1), Near(SpotKind.TableSeat, 0, 0.8f, -1)],
            PropKind.Stall => [Near(SpotKind.Keeper, 0, -1.05f, 1), Near(SpotKind.Customer, -0.7f, 1.25f, -1), Near(SpotKind.Customer, 0.7f, 1.25f, -1)],
            PropKind.SentryBox => [Near(SpotKind.Standing, 0, 1, 1)],
            PropKind.Kiosk => [Near(SpotKind.Customer, 0, 2.3f, -1)],
            PropKind.Signpost or PropKind.PosterColumn => [Near(SpotKind.Standing, 0, 1.6f, -1)],
            PropKind.TramStop => [Near(SpotKind.Standing, -0.8f, 0, 1), Near(SpotKind.Standing, 0.4f, 0.1f, 1)],
            PropKind.Telescope => [Near(SpotKind.Standing, 0, -0.8f, 1), Near(SpotKind.Standing, 1.4f, -0.2f, 1)],
            PropKind.Fountain => Enumerable.Range(0, 4).Select(i => Outlines.Around(i * 90 + 35)).Select(way => new Spot(SpotKind.Standing, prop.Place + way * 4.7f, -way)),
            _ => [],
        };

        Spot Near(SpotKind kind, float right, float ahead, int looks) =>
            new(kind, prop.Place + prop.Facing * ahead - Polygon.LeftOf(prop.Facing) * right, prop.Facing * looks);
    }
}
