using System.Numerics;
using Korvane.Game.Core.Vehicle.EmissionLight;
using Korvane.Game.Core.Vehicle.MovableLights;
using Quillon;
using Quillon.Rendering;

namespace Korvane.Content.Vehicles.Fitting;

/// <summary>Says what each lamp of a vehicle is lit for.</summary>
internal static class LampFitter
{
    private static readonly Color White = Color.FromHex("FFF1D8"), Red = Color.FromHex("FF2412"),
        Amber = Color.FromHex("FF8A1C"), Blue = Color.FromHex("3C78FF");

    /// <summary>Materials, their light and how bright they are. Indicators have a side, whatever part they sit on.</summary>
    private static readonly (string Material, bool? IsLeft, Color Color, LightData[] Data)[] Kinds =
    [
        ("Light_Head", null, White, [new(ELightType.SideLight, 0.9f), new(ELightType.HeadLight, 5)]),
        ("Light_Tail", null, Red, [new(ELightType.SideLight, 0.9f)]),
        ("Light_Brake", null, Red, [new(ELightType.SideLight, 0.9f), new(ELightType.BrakeLight, 3.1f)]),
        ("Light_Reverse", null, White, [new(ELightType.ReverseLight, 2.5f)]),
        ("Light_Indicator_Left", true, Amber, [new(ELightType.Indicator, 3.5f)]),
        ("Light_Indicator_Right", false, Amber, [new(ELightType.Indicator, 3.5f)]),
    ];

    public static void Fit(GameObject root, Vehicle vehicle)
    {
        foreach (var (name, part) in vehicle.Parts)
        {
            if (name.Contains("Lamp"))
                Add(part, part.FindAll<Renderer>(), isLeft: name.EndsWith("Left"));
        }

        // From afar, and on what has no lamps to take off, all of a kind shine together.
        var others = root.FindAll<Renderer>();
        foreach (var (name, part) in vehicle.Parts)
        {
            if (!name.Contains("Lamp"))
                others.AddRange(part.FindAll<Renderer>());
        }

        Add(root, others, isLeft: null);
        if (others.Exists(HasBeacon))
        {
            var roof = VehicleFitter.BoundsOf(vehicle.Model).Max.Y;
            var flash = Shine(root, new(0, roof + 0.15f, 0), new() { Color = Blue, Range = 16, Height = roof + 1, Glow = 0.9f });
            root.Add(Lamp("Light_Beacon", Blue, [new(ELightType.External, 6)], others, null, flash, 1.6f));
            root.Add<EmergencyLightsAnimator>();
        }

        vehicle.Materials[VehicleSlot.TaxiSign].Emission = Amber * 1.4f;
        FitBeams(root, vehicle);
        vehicle.Lamps.Enabled = false;
    }

    /// <summary>All vehicles have its material, but few a lamp of it.</summary>
    private static bool HasBeacon(Renderer renderer) => renderer is MeshRenderer && UsesSlot(renderer, "Light_Beacon");

    /// <summary>The first one lights the road out of all head lamps, each of the others shines around the lamp on its side.</summary>
    private static void FitBeams(GameObject root, Vehicle vehicle)
    {
        var flaps = vehicle.Parts.Where(static part => part.Key.StartsWith("PopUp")).Select(static part => part.Value).ToArray();
        var lamps = (flaps.Length > 0 ? flaps : vehicle.Parts.Values).SelectMany(static part => part.FindAll<VehicleEmissionLight>())
            .Where(static lamp => lamp.Serves(ELightType.HeadLight)).ToArray();
        var road = vehicle.Lamps.Beams[0].Object.Add(new VehicleHeadlight { Reach = 2.8f, HighBeamGain = 1.4f, Lamps = lamps });
        foreach (var glow in vehicle.Lamps.Beams.Skip(1))
        {
            var own = Array.FindAll(lamps, lamp => lamp.IsLeftIndicator == glow.Transform.LocalPosition.X < 0);
            var shine = glow.Object.Add(new VehicleHeadlight { Reach = 0, Lamps = own });
            if (flaps.Length > 0)
                own[0].Object.Add(new MovableLight { Headlights = [shine, road] });
        }

        if (flaps.Length > 0)
            root.Add<MovableLightsController>();
    }

    private static Light Shine(GameObject parent, Vector3 place, Light light)
    {
        var holder = new GameObject("Shine");
        holder.Transform.LocalPosition = place;
        light.Enabled = false;
        parent.Add(holder);
        return holder.Add(light);
    }

    private static void Add(GameObject part, List<Renderer> renderers, bool? isLeft)
    {
        foreach (var (material, side, color, data) in Kinds)
        {
            if (!renderers.Exists(renderer => UsesSlot(renderer, material)))
                continue;

            // The left lamp throws the light of both on the road behind. Red is a faint pool below the bumper: the lane keeps its colour.
            var isRed = material == "Light_Brake";
            var shine = isLeft == true && (isRed || material == "Light_Reverse")
                ? Shine(part, new(-part.Transform.LocalPosition.X, 0, isRed ? -0.5f : -0.9f), new() { Color = color, Range = isRed ? 2.4f : 4.5f, Height = 1 })
                : null;
            part.Add(Lamp(material, color, data, renderers, side ?? isLeft, shine, isRed ? 0.12f : 0.3f));
        }
    }

    private static VehicleEmissionLight Lamp(string material, Color color, LightData[] data, List<Renderer> renderers,
        bool? isLeft, Light? shine, float shineShare) => new()
    {
        MaterialName = material, Color = color, LightData = data, Renderers = renderers, IsLeftIndicator = isLeft,
        Shine = shine, ShineShare = shineShare,
    };

    private static bool UsesSlot(Renderer renderer, string material)
    {
        var slot = renderer.FindSlot(material);
        foreach (var part in renderer.Mesh!.Parts)
        {
            if (part.Slot == slot)
                return true;
        }

        return false;
    }
}
