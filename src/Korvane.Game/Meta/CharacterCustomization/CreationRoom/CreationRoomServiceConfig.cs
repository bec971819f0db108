using Korvane.Game.Meta.CharacterCustomization.Shared.Config;
using Korvane.Game.Core.Inventory;
using Quillon;
using static Korvane.Game.Meta.CharacterCustomization.CustomizationBehaviour;

namespace Korvane.Game.Meta.CharacterCustomization.CreationRoom;

/// <summary>What a newcomer may look like.</summary>
public sealed record CreationRoomServiceConfig
{
    public IReadOnlyDictionary<EGender, CreationWardrobe> Wardrobe { get; init; } = new Dictionary<EGender, CreationWardrobe>();
    public IReadOnlyList<SkinColorConfig> SkinColors { get; init; } = [];
    public IReadOnlyList<Color> HairColors { get; init; } = [];
}

public sealed record CreationWardrobe(
    IReadOnlyList<ClothesInventoryItemConfig> Heads, IReadOnlyList<ClothesInventoryItemConfig> Hairs, IReadOnlyList<CreationOutfit> Outfits);

/// <summary>Things that go together; each goes where it is worn.</summary>
/// <param name="Color">Which of the colours of each.</param>
public sealed record CreationOutfit(IReadOnlyList<ClothesInventoryItemConfig> Items, uint Color);
