/*
 * Offers certain cars as kits: a catalogue of numbered bodies, wheels and bolt-ons, and the
 * templates that build them. ConfigOf writes the catalogue and AddTo registers a loader for each
 * entry; they meet only in the key from ReferenceTo, so both must count parts in the same order.
 * PartsOf picks a set of numbers from such a catalogue. BuildBody and BuildWheel leave
 * CarPartPlace marks for the kinds that go there, while TemplateOf builds the bolt-ons themselves.
 */
using Korvane.Content.Vehicles.Shaping;
using Korvane.Game.Core.Vehicle.Model;
using Korvane.Game.Core.Vehicle.Parts;
using Korvane.Game.Infrastructure.AssetManagement;
using Quillon;
using Quillon.Assets;
using Quillon.Physics.Vehicles;
using Quillon.Rendering;

namespace Korvane.Content.Vehicles.Fitting;

/// <summary>Cars that come in parts, so that no two in the streets look the same. Parts of each kind are numbered from 1 on, the works' own first.</summary>
public static class TunedCars
{
    private const float SeenFrom = 0.0186f; // as high on the screen as the middle version of a car

    /// <summary>
    /// A wheel's number is its index plus one: Silver is 1, Milk is 4. One put in between would
    /// shift the asset keys of those after it.
    /// </summary>
    private static readonly (string Name, string Rim)[] Wheels = [("Silver", "B9BDC2"), ("Brass", "C79A3B"), ("Soot", "1D2023"), ("Milk", "EFEBDD")];

    /// <summary>Nobody chooses these one by one: they come with the second body.</summary>
    private static readonly ECarPartType[] Fixed =
        [ECarPartType.RoofAttachment, ECarPartType.FrontWindowAttachment, ECarPartType.RearWindowAttachment, ECarPartType.FenderSkirt];

    /// <summary>
    /// A livery rules a car out. The methods below read Model.Car without asking, so a name added
    /// here must not be a motorcycle's.
    /// </summary>
    public static bool IsTuned(FleetCar car) => car is { Livery: null, Model.Name: "Ginger" or "Mustard" };

    public static PartialModelConfig ConfigOf(FleetCar car)
    {
        var parts = new Dictionary<ECarPartType, CarPartsGroup>
        {
            [ECarPartType.Body] = new(new CarPartConfig(ECarPartType.Body, 1, car.Model.Name, ReferenceTo(car, ECarPartType.Body, 1)),
                new CarPartConfig(ECarPartType.Body, 2, "Fitted out", ReferenceTo(car, ECarPartType.Body, 2))),
            [ECarPartType.Wheel] = new([.. Wheels.Select((wheel, i) => new CarPartConfig(ECarPartType.Wheel, i + 1, wheel.Name, ReferenceTo(car, ECarPartType.Wheel, i + 1)))]),
        };
        // Numbers start at 1 again within each kind, in the order of BoltOns.For, just as AddTo
        // counts them.
        foreach (var kind in BoltOns.For(car.Model.Car!).GroupBy(static part => part.Type))
            parts.Add(kind.Key, new([.. kind.Select((part, i) => new CarPartConfig(kind.Key, i + 1, part.Name, ReferenceTo(car, kind.Key, i + 1)))]));
        return new()
        {
            DefaultPartsPreset = new([new(ECarPartType.Body, 1), new(ECarPartType.Wheel, 1)]),
            ModelParts = parts,
        };
    }

    /// <summary>What somebody may have made of the car: always the same for the same number, and seldom everything at once.</summary>
    public static PartsData PartsOf(PartialModelConfig model, uint number)
    {
        // The number is the seed, so the order of draws decides the result. Kinds are sorted
        // first, and the lazy query finishes one kind before the next: one draw for the part (of
        // four wheels, 0 to 3 plus 1), then for all but Body and Wheel a second that keeps it one
        // time in three. Fixed kinds use up their draws too before they are dropped; filtering
        // them out earlier would change what a number gives.
        var random = new Random((int)number);
        var chosen = model.ModelParts.OrderBy(static kind => kind.Key)
            .Select(kind => new CarPartsSet.TypeIdPair(kind.Key, random.Next(kind.Value.PartConfigs.Count) + 1))
            .Where(part => part.Type is ECarPartType.Body or ECarPartType.Wheel || (random.Next(3) == 0 && !Fixed.Contains(part.Type)));
        return new CarPartsSet([.. chosen]).ToData();
    }

    internal static void AddTo(AssetSystem assets, VehicleMeshes meshes, FleetCar car)
    {
        assets.Register(ReferenceTo(car, ECarPartType.Body, 1).Id, () =>
        {
            // The result is dropped: the call brings the work on the meshes forward into this
            // loader, before BuildBody needs them.
            meshes.Get(car.Model);
            return new Template(car.Model.Name, () => BuildBody(meshes, car.Model));
        }, onWorker: true);
        assets.Register(ReferenceTo(car, ECarPartType.Body, 2).Id, () =>
        {
            meshes.Get(car.Model);
            var extras = Array.ConvertAll(BoltOns.For(car.Model.Car!).Where(static part => Fixed.Contains(part.Type)).ToArray(), part => TemplateOf(part, car.Model));
            return new Template(car.Model.Name, () =>
            {
                var body = BuildBody(meshes, car.Model);
                foreach (var extra in extras)
                    body.Add(extra.Build());
                return body;
            });
        }, onWorker: true);
        for (var i = 0; i < Wheels.Length; i++)
        {
            // Copied because the loader runs later: all loaders share the one i, which has passed
            // the end of Wheels by then.
            var rim = Wheels[i].Rim;
            assets.Register(ReferenceTo(car, ECarPartType.Wheel, i + 1).Id, () => new Template("Wheel", () => BuildWheel(meshes, car.Model, rim)));
        }

        foreach (var kind in BoltOns.For(car.Model.Car!).GroupBy(static part => part.Type))
        {
            foreach (var (i, part) in kind.Index())
                assets.Register(ReferenceTo(car, kind.Key, i + 1).Id, () => TemplateOf(part, car.Model), onWorker: true);
        }
    }

    internal static GameObject BuildBody(VehicleMeshes meshes, VehicleModel model)
    {
        var body = VehicleFitter.Fit(new VehicleBuilder(meshes).BuildWithoutWheels(model));
        var parts = body.Get<Vehicle>().Parts;
        foreach (var type in BoltOns.For(model.Car!).Select(static part => part.Type).Distinct())
        {
            if (type is ECarPartType.Disk or ECarPartType.Interior)
                continue; // in the wheels, and anywhere inside

            if (type == ECarPartType.NumberPlate)
            {
                foreach (var plate in parts.Values.Append(body).SelectMany(static part => part.Children).Where(static child => child.Name == "NumberPlate").ToArray())
                    plate.Add(new CarPartPlace { PartType = type });
                continue;
            }

            // What is bolted to a lid or a bumper swings and falls off with it.
            var holder = parts.GetValueOrDefault(type switch
            {
                ECarPartType.Hood => "Bonnet", ECarPartType.Trunk => "Boot",
                ECarPartType.FrontBumper => "FrontBumper", ECarPartType.RearBumper => "RearBumper", _ => "",
            });
            // Bolt-ons are drawn in the measures of the whole car, so the place has to lie at the
            // body's origin even under a holder. A holder at (0, 0.8, 1.2) gets its place at (0,
            // -0.8, -1.2), and the two cancel out. This counts on a holder that hangs directly
            // from the body, unturned.
            var place = new GameObject($"{type} place");
            place.Add(new CarPartPlace { PartType = type });
            place.Transform.LocalPosition = holder is null ? default : -holder.Transform.LocalPosition;
            (holder ?? body).Add(place);
        }

        return body;
    }

    internal static GameObject BuildWheel(VehicleMeshes meshes, VehicleModel model, string rim)
    {
        var wheel = new VehicleBuilder(meshes).BuildWheel(model, rim);
        // Relies on the order of children that VehicleBuilder makes: first the turning part, in it
        // the face. A disk placed on the face therefore turns with the wheel.
        var turning = wheel.Children[0];
        var face = turning.Children[0];
        face.Add(new CarPartPlace { PartType = ECarPartType.Disk });
        wheel.Add(new CarWheelPart { Face = face.Transform });
        wheel.Add(new CarWheel { Enabled = false, Radius = model.WheelRadius, Model = turning.Transform });
        return wheel;
    }

    internal static Mesh Draw(BoltOn part, CarDesign car)
    {
        var mesh = new MeshBuilder();
        part.Draw(mesh, car);
        return mesh.ToMesh(part.Name);
    }

    private static Template TemplateOf(BoltOn part, VehicleModel model)
    {
        // Drawn once for each template and shared by all objects built from it; only object,
        // renderer and materials are set up in each build.
        var mesh = Draw(part, model.Car!);
        return new(part.Name, () =>
        {
            var materials = VehicleBuilder.Materials(model, null);
            if (part.RimColor is { } color)
                materials[VehicleSlot.Rim].BaseColor = Color.FromHex(color);
            var built = new GameObject(part.Name);
            built.Add<CarPart>();
            built.Add(new LodGroup { Size = 1.5f, Levels = [new(SeenFrom, built.Add(new MeshRenderer(mesh, materials.All)))] });
            return built;
        });
    }

    private static AssetReference ReferenceTo(FleetCar car, ECarPartType type, int number) => AssetKeys.Of($"{type}/{car.Id}/{number}");
}
