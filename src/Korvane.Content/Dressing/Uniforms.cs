using Korvane.Content.Catalogue;
using Korvane.Content.Delivery;
using Korvane.Game.Core.Inventory;
using Korvane.Game.Infrastructure.References;
using Korvane.Game.Meta.Customization.Uniform;

namespace Korvane.Content.Dressing;

/// <summary>Who works in what. The duty set has a colour, and sometimes a cut, for each service.</summary>
public static class Uniforms
{
    private static readonly int[] DutySet = [1490, 1590, 1690, 2490];

    /// <summary>In the order of the set's colours.</summary>
    private static readonly string[] Services = ["medic", "police", "media", "army", "carry", "farm"];

    public static UniformMapConfig Config { get; } = new()
    {
        Map = Services.Select(static (name, color) => (Name: new UniformSetIdReference(name), Set: Dressed((uint)color)))
            .ToDictionary(static service => service.Name, static service => new UniformSetConfig(service.Set)),
    };

    private static UniformSetData Dressed(uint color) =>
        new([.. DutySet.Select(id => new ClothesItemMaterialIndex((ClothesInventoryItemConfig)ItemCatalogue.Get(id).ToConfig(), color))]);
}
