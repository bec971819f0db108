using Korvane.Content.Catalogue;
using Korvane.Content.Delivery;
using Korvane.Game.Core.Inventory;
using Korvane.Game.Infrastructure.References;
using Korvane.Game.Meta.Customization.Uniform;

namespace Korvane.Content.CharacterCustomization;

/// <summary>Who works in what. The duty set has a colour, and sometimes a cut, for each service.</summary>
public static class Uniforms
{
    private const int WhiteShirt = 1701;

    private static readonly int[] DutySet = [1490, 1590, 1690, 2490];

    /// <summary>In the order of the set's colours.</summary>
    private static readonly string[] Services = ["medic", "police", "media", "army", "carry", "farm"];

    /// <summary>What the four services of the state may wear instead: the name goes on with this.</summary>
    private static readonly (string Name, int[] Set)[] Others = [("", DutySet), (" shirtsleeves", [WhiteShirt, 1590, 1690]), (" rain", [1403, 1590, 1604])];

    public static UniformMapConfig Config { get; } = new()
    {
        Map = Services.SelectMany(static (name, color) => Others.Select(other => (Name: new UniformSetIdReference(name + other.Name), Set: Dressed(other.Set, (uint)color))))
            .ToDictionary(static service => service.Name, static service => new UniformSetConfig(service.Set)),
    };

    private static UniformSetData Dressed(int[] set, uint color) =>
        new([.. set.Select(id => new ClothesItemMaterialIndex((ClothesInventoryItemConfig)ItemCatalogue.Get(id).ToConfig(), ColorOf(id, color)))]);

    /// <summary>Only duty sets have one for each service. What shops sell too has three, and a shirt for work is white.</summary>
    private static uint ColorOf(int item, uint service) => item % 100 == 90 ? service : item == WhiteShirt ? 0 : service % 3;
}
