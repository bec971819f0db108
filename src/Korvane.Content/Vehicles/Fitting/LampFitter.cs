using Korvane.Game.Core.Vehicle.EmissionLight;
using Quillon;
using Quillon.Rendering;

namespace Korvane.Content.Vehicles.Fitting;

/// <summary>Says what each lamp of a vehicle is lit for.</summary>
internal static class LampFitter
{
    private static readonly Color s_white = Color.FromHex("FFF1D8"), s_red = Color.FromHex("FF2412"),
        s_amber = Color.FromHex("FF8A1C"), s_blue = Color.FromHex("3C78FF");

    /// <summary>Materials, their light and how bright they are.</summary>
    private static readonly (string Material, Color Color, LightData[] Data)[] s_kinds =
    [
        ("Light_Head", s_white, [new(ELightType.SideLight, 0.9f), new(ELightType.HeadLight, 5)]),
        ("Light_Tail", s_red, [new(ELightType.SideLight, 0.9f)]),
        ("Light_Brake", s_red, [new(ELightType.SideLight, 0.9f), new(ELightType.BrakeLight, 3.1f)]),
        ("Light_Reverse", s_white, [new(ELightType.ReverseLight, 2.5f)]),
        ("Light_Indicator", s_amber, [new(ELightType.Indicator, 3.5f)]),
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
        if (others.Exists(renderer => renderer.FindSlot("Light_Beacon") >= 0))
        {
            root.Add(Lamp("Light_Beacon", s_blue, [new(ELightType.External, 6)], others, null));
            root.Add<EmergencyLightsAnimator>();
        }

        vehicle.Materials[VehicleSlot.TaxiSign].Emission = s_amber * 1.4f;
        foreach (var beam in vehicle.Lamps.Beams)
            beam.Object.Add(new VehicleHeadlight { LowBeamRange = beam.Range, HighBeamRange = beam.Range * 1.7f });
        vehicle.Lamps.Enabled = false;
    }

    private static void Add(GameObject part, List<Renderer> renderers, bool? isLeft)
    {
        foreach (var (material, color, data) in s_kinds)
        {
            if (renderers.Exists(renderer => UsesSlot(renderer, material)))
                part.Add(Lamp(material, color, data, renderers, isLeft));
        }
    }

    private static VehicleEmissionLight Lamp(string material, Color color, LightData[] data, List<Renderer> renderers,
        bool? isLeft) => new()
    {
        MaterialName = material, Color = color, LightData = data, Renderers = renderers, IsLeftIndicator = isLeft,
    };

    private static bool UsesSlot(Renderer renderer, string material) =>
        Array.Exists(renderer.Mesh!.Parts, part => part.Slot == renderer.FindSlot(material));
}
