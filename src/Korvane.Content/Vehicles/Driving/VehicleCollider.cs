using System.Numerics;
using Korvane.Content.Audio;
using Korvane.Content.City;
using Quillon.Physics;

namespace Korvane.Content.Vehicles.Driving;

/// <summary>What others bump into: the vehicle's hull, with a hollow where a pick-up has its bed.</summary>
internal static class VehicleCollider
{
    private const float Wall = 0.12f; // metres

    public static MeshCollider Of(Vehicle vehicle) => new()
    {
        Vertices = vehicle.Hull,
        Material = Ground.MaterialOf(GroundKind.Metal),
        Parts = vehicle.Model.Car is { Bed.Rear: < 0 } car ? AroundBed(vehicle.Hull, car) : null,
    };

    /// <summary>Cab, floor, sides and tailgate. Only one of them reaches each face, so that a blow isn't split.</summary>
    private static Vector3[][] AroundBed(IReadOnlyList<Vector3> hull, CarDesign car)
    {
        Vector3[] seam =
        [
            .. from up in (float[])[0, 0.55f, 1]
               let corner = car.Body.Place(1, up, 0.5f)
               from side in (float[])[-1, 1]
               select new Vector3(side * corner.X, corner.Y, car.Bed.Front),
        ];
        Vector3[] rear = [.. seam, .. hull.Where(corner => corner.Z < car.Bed.Front)];
        var floor = car.Body.Top.At(car.Bed.Front) - CarDesign.BedDepth;
        var (inside, end) = (rear.Max(static p => p.X) - Wall, rear.Min(static p => p.Z) + Wall);
        Vector3[] bed = [.. rear.Select(p => p with { Z = MathF.Max(p.Z, end) })];
        return
        [
            [.. seam, .. hull.Where(corner => corner.Z >= car.Bed.Front)],
            [.. bed.Select(p => new Vector3(Math.Clamp(p.X, -inside, inside), MathF.Min(p.Y, floor), p.Z))],
            [.. bed.Select(p => p with { X = MathF.Min(p.X, -inside) })],
            [.. bed.Select(p => p with { X = MathF.Max(p.X, inside) })],
            [.. rear.Select(p => p with { Z = MathF.Min(p.Z, end) })],
        ];
    }
}
