using Korvane.Game.Core.Inventory;
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Meta.CharacterCustomization.Shared.Config;
using static Korvane.Game.Meta.CharacterCustomization.CustomizationBehaviour;

namespace Korvane.Game.Meta.CharacterCustomization.CreationRoom;

/// <summary>What is chosen so far.</summary>
/// <param name="Selection">Without the places at which nothing is worn.</param>
public readonly record struct CreationRoomLook(
    EGender Gender, SkinColorConfig SkinColor, IReadOnlyDictionary<EGeometry, (ClothesInventoryItemConfig Item, uint MaterialIndex)> Selection);

/// <summary>
/// The room in which a new character gets a look. It stores nothing: each choice goes out as a message, and the last ones
/// before <see cref="Submitted"/> are the look.
/// </summary>
public sealed class CreationRoomService(PreviewMessages preview, MenuConfig<CreationRoomServiceConfig> config)
{
    private readonly Dictionary<EGeometry, (ClothesInventoryItemConfig Item, uint MaterialIndex)> _selection = [];
    private EGender _gender = EGender.Male;
    private SkinColorConfig _skinColor = new();

    public event Action? Opened;

    /// <summary>The player is happy with the look, and the room is closed.</summary>
    public event Action? Submitted;

    /// <summary>The player has left without a look.</summary>
    public event Action? Cancelled;

    public CreationRoomServiceConfig Config => config.Value;
    public bool IsOpen { get; private set; }
    public CreationRoomLook Look => new(_gender, _skinColor, _selection);
    public Color HairColor { get; private set; }

    private WardrobeConfig Wardrobe => Config.Wardrobe.Config[_gender];

    public void Open()
    {
        if (IsOpen)
            return;

        IsOpen = true;
        (_skinColor, HairColor) = (Config.SkinColors.SkinColors[0], Config.DefaultHairColor);
        SelectGender(EGender.Male);
        SelectCategory(EGeometry.None);
        Opened?.Invoke();
    }

    /// <summary>In the first clothes of that gender. Skin and hair keep their colours.</summary>
    public void SelectGender(EGender gender)
    {
        _gender = gender;
        _selection.Clear();
        foreach (var (place, offered) in Wardrobe.Outfits)
        {
            if ((Wardrobe.DefaultOutfits.GetValueOrDefault(place) ?? (offered.CanBeEmpty ? null : offered.Elements.FirstOrDefault())) is { } item)
                _selection[place] = (item, IndexFor(place, 0));
        }

        preview.Dress(gender, _skinColor.Id, Wardrobe.Outfits.Keys.Select(Piece), HairColor);
    }

    /// <summary>The face goes along.</summary>
    public void SelectSkinColor(SkinColorConfig skin)
    {
        _skinColor = skin;
        preview.PaintSkin(skin.Id);
        if (_selection.TryGetValue(EGeometry.Head, out var head))
            SelectItem(EGeometry.Head, head.Item, head.MaterialIndex);
    }

    /// <param name="item">Null for nothing.</param>
    public void SelectItem(EGeometry place, ClothesInventoryItemConfig? item, uint materialIndex)
    {
        if (item is null)
            _selection.Remove(place);
        else
            _selection[place] = (item, IndexFor(place, materialIndex));
        preview.PutOn(Piece(place));
        if (place == EGeometry.Hair)
            preview.PaintHair(HairColor);
    }

    public void SelectCategory(EGeometry place) => preview.Regard(place);

    public void SelectHairColor(Color color) => preview.PaintHair(HairColor = color);

    public void Submit()
    {
        IsOpen = false;
        Submitted?.Invoke();
    }

    public void Cancel()
    {
        if (!IsOpen)
            return;

        IsOpen = false;
        Cancelled?.Invoke();
    }

    private uint IndexFor(EGeometry place, uint wanted) => place == EGeometry.Head ? _skinColor.HeadMaterialIndex : wanted;

    private VariantShopMessage Piece(EGeometry place) =>
        _selection.TryGetValue(place, out var worn) ? new(place, worn.Item, worn.MaterialIndex) : new(place, null, 0);
}
