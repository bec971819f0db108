using Korvane.Game.Meta.CharacterCustomization.Shared.Config;

namespace Korvane.Game.Meta.CharacterCustomization.Appearance;

public sealed record AppearanceServiceConfig
{
    /// <summary>Its faces are on offer.</summary>
    public ShopOutfitConfig Wardrobe { get; init; } = new();

    /// <summary>Dollars, for whoever comes to a barber.</summary>
    public uint Price { get; init; }
}
