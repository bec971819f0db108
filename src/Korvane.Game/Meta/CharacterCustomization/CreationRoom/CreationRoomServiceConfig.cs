using Korvane.Game.API.Request.Data;
using Korvane.Game.Meta.CharacterCustomization.Shared.Config;

namespace Korvane.Game.Meta.CharacterCustomization.CreationRoom;

/// <summary>What a newcomer may look like.</summary>
public sealed record CreationRoomServiceConfig
{
    public ShopOutfitConfig Wardrobe { get; init; } = new();

    /// <summary>Every visit begins with the first.</summary>
    public SkinColorsContainer SkinColors { get; init; } = new();

    public Color DefaultHairColor { get; init; } = PlayerSkinExtensions.DefaultHairColor;
}
