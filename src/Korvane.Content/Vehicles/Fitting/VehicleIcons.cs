/*
 * Paints a picture of each fleet car and keeps it in a stock under an address made from the car's
 * id. Get hands the stock a painter to call, and Orders offers the same work for the whole fleet,
 * so both must use AddressOf. The result holds a picture without paint, a mask of where paint
 * goes, and one in the car's own paint.
 */
using System.Numerics;
using Korvane.Content.Items.Icons;
using Korvane.Content.Storage;
using Korvane.Game.Core.Vehicle.Model;
using Quillon;
using Quillon.Interface;
using Quillon.Rendering;

namespace Korvane.Content.Vehicles.Fitting;

/// <summary>Pictures of vehicles for lists and papers. Slow, so ask on a worker.</summary>
internal static class VehicleIcons
{
    private static readonly IconView View = new(145, 12);

    public static IEnumerable<StockOrder> Orders => Fleet.All.Select(static car => new StockOrder(AddressOf(car), stock => Get(car, stock)));

    public static VehicleIconConfig Get(FleetCar car, Stock? stock = null) => (stock ?? Stock.None).Get(AddressOf(car), () => Paint(new(stock), car));

    private static string AddressOf(FleetCar car) => Stock.OnOrder("icons", $"vehicle {car.Id}");

    /// <summary>
    /// Once in black and once in white: where the two differ, the paint shows, and as much as they differ.
    /// </summary>
    private static VehicleIconConfig Paint(VehicleMeshes meshes, FleetCar car)
    {
        var mesh = WholeMesh(meshes, car);
        using var painter = IconPainter.Take();
        var black = Paint(Color.Black);
        var white = Paint(Color.White);
        var mask = new byte[black.Pixels.Length];
        for (var i = 0; i < mask.Length; i += 4)
        {
            // The mask is white all over and only its alpha counts, taken from the second of a
            // pixel's four bytes. Paint that gives 230 in white and 20 in black gets 210; a tyre,
            // alike in both, gets 0.
            mask[i] = mask[i + 1] = mask[i + 2] = 255;
            mask[i + 3] = (byte)Math.Clamp(white.Pixels[i + 1] - black.Pixels[i + 1], 0, 255);
        }

        return new(new VehicleIconData(new PixelPicture(black), new PixelPicture(new Texture("Paint", black.Width, black.Height, mask))), new PixelPicture(Paint(car.Paint)));

        Texture Paint(Color color)
        {
            var materials = VehicleBuilder.Materials(car.Model, car.Livery);
            materials[VehicleSlot.Paint].BaseColor = color;
            return painter.Paint(mesh, [.. materials.All], View);
        }
    }

    private static Mesh WholeMesh(VehicleMeshes meshes, FleetCar car)
    {
        var shape = meshes.Get(car.Model, car.Livery);
        var whole = new MeshBuilder();
        whole.Append(shape.Middle);
        var (track, wheelBase) = car.Model.Car is { } design ? (design.Track, design.WheelBase) : (0, car.Model.Bike!.WheelBase);
        foreach (var end in (ReadOnlySpan<float>)[-1, 1])
        {
            foreach (var side in (ReadOnlySpan<float>)[-1, 1])
            {
                // The wheel is turned half round on the left so that its outer face looks
                // outwards, and only then moved. Track 1.5 and wheelbase 2.6 put wheels at X ±0.75
                // and Z ±1.3; a motorcycle's track of 0 puts them on the middle line.
                whole.Place = Matrix4x4.CreateRotationY(side > 0 ? 0 : MathF.PI)
                    * Matrix4x4.CreateTranslation(side * track / 2, car.Model.WheelRadius, end * wheelBase / 2);
                whole.Append(shape.Wheel);
            }
        }

        return whole.ToMesh(car.Model.Name);
    }
}
