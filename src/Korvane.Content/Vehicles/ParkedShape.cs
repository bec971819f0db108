/*
 * Merges a car into single meshes for standing still, a finer one and a plainer one. Of gathers
 * the parts and the steering wheel, thins the result and only then has PutOnWheels add wheels, so
 * these keep the detail they came with.
 */
using System.Numerics;
using Korvane.Content.Vehicles.Shaping;
using Quillon.Rendering;
using Quillon.Storage;

namespace Korvane.Content.Vehicles;

/// <summary>Looks like a car that drives, but is in one piece, since it never opens.</summary>
internal sealed record ParkedShape(Mesh Near, Mesh Middle)
{
    private const float Fine = 0.009f; // metres that nobody misses at arm's length

    public static ParkedShape Of(VehicleModel model, VehicleShape shape)
    {
        var whole = new MeshBuilder();
        foreach (var part in shape.Parts)
            Add(whole, part.Mesh, Matrix4x4.CreateTranslation(part.Pivot));
        // The tilt comes first and then the shift to the first seat; the other way round the wheel
        // would swing away.
        Add(whole, Cockpit.SteeringWheel(), Matrix4x4.CreateRotationX(0.35f) * Matrix4x4.CreateTranslation(model.Car!.Seats[0] + Cockpit.Steering));
        return new(PutOnWheels(MeshReducer.Reduce(whole.ToMesh("Parked car"), Fine), shape.Wheel, model), PutOnWheels(shape.Middle, shape.PlainWheel, model));
    }

    /// <inheritdoc cref="Mesh.Pack"/>
    internal ParkedShape Pack(DiskRoom? room) => new(Near.Pack(room), Middle.Pack(room));

    private static Mesh PutOnWheels(Mesh body, Mesh wheel, VehicleModel model)
    {
        var car = new MeshBuilder();
        // The body goes in before Add sets Place, which would otherwise still hold the matrix of a
        // wheel.
        car.Append(body);
        foreach (var (_, place) in VehicleBuilder.WheelsOf(model))
            Add(car, wheel, Matrix4x4.CreateRotationY(place.X < 0 ? MathF.PI : 0) * Matrix4x4.CreateTranslation(place));
        return car.ToMesh("Parked car");
    }

    private static void Add(MeshBuilder car, Mesh mesh, Matrix4x4 place)
    {
        car.Place = place;
        car.Append(mesh);
    }
}
