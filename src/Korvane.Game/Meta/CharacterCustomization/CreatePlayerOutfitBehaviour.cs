/*
 * Keeps the look that the shop messages describe and offers it as a list of visible items.
 * Construct subscribes one handler to each kind of message, and those that alter the look run
 * through Change, so Changed is raised after the new state is in place. PutOn hands each piece to
 * the OutfitAssembler, which VisibleOutfits then asks what is seen. The gender has to arrive
 * before the clothes, since a piece is matched to it only when put on.
 */
using Korvane.Game.API.Request.Data;
using Korvane.Game.Core.Inventory;
using Quillon.Messaging;
using static Korvane.Game.Meta.CharacterCustomization.CustomizationBehaviour;

namespace Korvane.Game.Meta.CharacterCustomization;

/// <summary>The person before a mirror, who puts on whatever the messages of the room say.</summary>
public sealed class CreatePlayerOutfitBehaviour : Component
{
    private readonly OutfitAssembler _assembler = new();
    private readonly Dictionary<EGeometry, VariantShopMessage> _items = []; // as asked for, also what this gender can't wear
    private IDisposable[] _subscriptions = [];
    private Color _hairColor = PlayerSkinExtensions.DefaultHairColor;

    /// <summary>The look is another one. A whole look comes in many changes.</summary>
    public event Action? Changed;

    /// <summary>By so many pixels to the right.</summary>
    public event Action<float>? Rotated;

    public EGender Gender { get; private set; } = EGender.Male;
    public string SkinColorId { get; private set; } = "";
    public IEnumerable<ItemData> VisibleOutfits => _assembler.VisibleOutfits;

    public void Construct(
        ISubscriber<VariantShopMessage> variants, ISubscriber<ResetShopMessage> resets, ISubscriber<ChangeSkinColorMessage> skinColors,
        ISubscriber<ChangeColorMessage> colors, ISubscriber<CategoryShopMessage> categories, ISubscriber<RotateCharacterMessage> rotations,
        ISubscriber<ChangeGenderShopMessage> genders)
    {
        // Drops the earlier subscriptions first, or a second Construct would have each message
        // handled twice.
        Unsubscribe();
        _subscriptions =
        [
            variants.Subscribe(PutOn),
            resets.Subscribe(_ => Undress()),
            skinColors.Subscribe(message => Change(() => SkinColorId = message.SkinColorId)),
            colors.Subscribe(Paint),
            categories.Subscribe(message => Change(() => _assembler.PreviewedGeometry = message.Geometry)),
            rotations.Subscribe(message => Rotated?.Invoke(message.Delta.X)),
            genders.Subscribe(message => Change(() => Gender = message.Gender)),
        ];
    }

    protected override void OnDestroyed() => Unsubscribe();

    private void Unsubscribe()
    {
        foreach (var subscription in _subscriptions)
            subscription.Dispose();
    }

    private void Change(Action change)
    {
        change();
        Changed?.Invoke();
    }

    /// <summary>
    /// Gender, skin colour and hair colour outlast this, so hair put on later still takes the last
    /// colour.
    /// </summary>
    private void Undress() => Change(() =>
    {
        _items.Clear();
        _assembler.ReleaseAllOutfits();
    });

    /// <summary>
    /// An item without an outfit for the current gender, or no item at all, clears the place
    /// instead of leaving the previous piece on.
    /// </summary>
    private void PutOn(VariantShopMessage piece) => Change(() =>
    {
        _items[piece.Geometry] = piece;
        if (piece.ItemConfig is { } item && item.OutfitConfigs.GetValueOrDefault(Gender) is { } outfit)
            _assembler.UpdateOutfit(piece.Geometry, outfit, new ItemData(item.Id, 1, MetadataOf(piece), OwnerId: null));
        else
            _assembler.RemoveOutfit(piece.Geometry);
    });

    /// <summary>
    /// The colour sits in the item's metadata, so hair already asked for is put on again to get it.
    /// Without hair the colour is only kept, and Changed isn't raised.
    /// </summary>
    private void Paint(ChangeColorMessage message)
    {
        if (message.Geometry != EGeometry.Hair)
            return;

        _hairColor = message.Color;
        if (_items.TryGetValue(EGeometry.Hair, out var hair))
            PutOn(hair);
    }

    /// <summary>
    /// Hair takes its colour from the last ChangeColorMessage and ignores Index; other pieces carry
    /// Index.
    /// </summary>
    private InventoryCellMetadata MetadataOf(VariantShopMessage piece) => piece.Geometry == EGeometry.Hair
        ? InventoryCellMetadata.Create(new ColorCellMetadata("#" + _hairColor.ToHex()))
        : InventoryCellMetadata.Create(new ClothesCellMetadata(piece.Index));
}
