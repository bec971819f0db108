/*
 * Keeps a PlayerSkinCreateData record in step with the choices made in the shop. OnScopeStart
 * subscribes to five kinds of message, and each handler derives a new record from Data and hands
 * it to Write, which stores it and then raises Changed. Begin sets the character's id and the
 * defaults, so it belongs before the choices, which would otherwise build on a default record.
 * Dispose ends the subscriptions and leaves Data as it is.
 */
using Korvane.Game.API.Request.Data;
using Korvane.Game.Core.Inventory;
using Quillon.Messaging;
using Quillon.Scopes;

namespace Korvane.Game.Meta.CharacterCustomization;

/// <summary>Writes down the look that somebody puts together, choice by choice, as the back end wants it.</summary>
public sealed class SkinCreateDraft(
    ISubscriber<ResetShopMessage> resets, ISubscriber<ChangeGenderShopMessage> genders,
    ISubscriber<ChangeSkinColorMessage> skinColors, ISubscriber<ChangeColorMessage> colors,
    ISubscriber<VariantShopMessage> variants) : IScopeStart, IDisposable
{
    private IDisposable[] _subscriptions = [];

    public event Action? Changed;

    public PlayerSkinCreateData Data { get; private set; }

    /// <summary>
    /// A change of gender touches GenderId alone, so the ids of worn things stay until a reset or a
    /// variant message replaces them.
    /// </summary>
    public void OnScopeStart() => _subscriptions =
    [
        resets.Subscribe(_ => Write(Empty(Data))),
        genders.Subscribe(message => Write(Data with { GenderId = (byte)message.Gender })),
        skinColors.Subscribe(message => Write(Data with { BodyVariant = message.SkinColorId })),
        colors.Subscribe(OnColor),
        variants.Subscribe(OnVariant),
    ];

    public void Dispose()
    {
        foreach (var subscription in _subscriptions)
            subscription.Dispose();
    }

    /// <summary>Starts anew, for this character.</summary>
    public void Begin(uint characterId) => Write(new PlayerSkinCreateData
    {
        Id = characterId,
        GenderId = (byte)CustomizationBehaviour.EGender.Male,
        HairVariant = PlayerSkinExtensions.DefaultHairVariant,
        BodyId = PlayerSkinExtensions.DefaultBodyId,
        BodyVariant = PlayerSkinExtensions.DefaultBodyVariant,
    });

    /// <summary>
    /// Copies what survives a reset; whatever is not listed falls back to its default, HeadId and
    /// HairId included. A new slot is thus cleared without a change here, while a new trait of the
    /// body has to be added to last.
    /// </summary>
    private static PlayerSkinCreateData Empty(in PlayerSkinCreateData data) => new()
    {
        Id = data.Id,
        GenderId = data.GenderId,
        HairVariant = data.HairVariant,
        BodyId = data.BodyId,
        BodyVariant = data.BodyVariant,
    };

    /// <summary>
    /// Returns a changed copy and leaves the given record alone. An unlisted slot throws before
    /// OnVariant reaches Write, so Data keeps its old value and Changed is not raised.
    /// </summary>
    public static PlayerSkinCreateData Wear(in PlayerSkinCreateData data, EGeometry slot, int id, string? variant) => slot switch
    {
        EGeometry.Accessories => data with { AccessoriesId = id, AccessoriesVariant = variant },
        EGeometry.Head => data with { HeadId = id, HeadVariant = variant },
        EGeometry.Hair => data with { HairId = id }, // its variant is the colour, which has a message of its own
        EGeometry.Tors => data with { TorsId = id, TorsVariant = variant },
        EGeometry.Leg => data with { LegId = id, LegVariant = variant },
        EGeometry.Feet => data with { FootId = id, FootVariant = variant },
        EGeometry.Shirt => data with { ShirtId = id, ShirtVariant = variant },
        EGeometry.Armor => data with { ArmorId = id, ArmorVariant = variant },
        EGeometry.Mask => data with { MaskId = id, MaskVariant = variant },
        EGeometry.Gloves => data with { GlovesId = id, GlovesVariant = variant },
        EGeometry.Glasses => data with { GlassesId = id, GlassesVariant = variant },
        EGeometry.Watches => data with { WatchesId = id, WatchesVariant = variant },
        EGeometry.Bracelet => data with { BraceletId = id, BraceletVariant = variant },
        EGeometry.Hat => data with { HatId = id, HatVariant = variant },
        _ => throw new ArgumentOutOfRangeException(nameof(slot), slot, "Nothing can be worn there"),
    };

    /// <summary>
    /// Only the colour of the hair is recorded; for another part neither Data nor Changed is
    /// touched.
    /// </summary>
    private void OnColor(ChangeColorMessage message)
    {
        if (message.Geometry == EGeometry.Hair)
            Write(Data with { HairVariant = InventoryCellMetadata.Create(new ColorCellMetadata("#" + message.Color.ToHex())).Metadata });
    }

    /// <summary>
    /// Without an item the id becomes 0, yet the variant is still written: null with index 2 for
    /// the hat gives HatId 0 and the metadata of index 2.
    /// </summary>
    private void OnVariant(VariantShopMessage message) => Write(Wear(
        Data, message.Geometry, (int)(message.ItemConfig?.Id ?? 0),
        InventoryCellMetadata.Create(new ClothesCellMetadata(message.Index)).Metadata));

    /// <summary>
    /// Data is set first, so that listeners to Changed read the new look. The event comes even when
    /// the new record equals the old one.
    /// </summary>
    private void Write(in PlayerSkinCreateData data)
    {
        Data = data;
        Changed?.Invoke();
    }
}
