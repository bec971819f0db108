/*
 * Checks how the draft of a new character gathers the player's choices from shop messages. The
 * constructor wires the draft to the brokers, starts its scope and begins a character with id 7.
 * Each test then publishes messages and reads Data straight away, so the draft must have handled a
 * message by the time Publish returns.
 */
using Korvane.Game.API.Request.Data;
using Korvane.Game.Core.Inventory;
using Korvane.Game.Meta.CharacterCustomization;
using Quillon;
using Quillon.Messaging;
using static Korvane.Game.Meta.CharacterCustomization.CustomizationBehaviour;

namespace Korvane.Game.Tests.Menu;

public sealed class SkinCreateDraftTests
{
    private readonly Broker<ResetShopMessage> _resets = new();
    private readonly Broker<ChangeGenderShopMessage> _genders = new();
    private readonly Broker<ChangeColorMessage> _colors = new();
    private readonly Broker<VariantShopMessage> _variants = new();
    private readonly SkinCreateDraft _draft;

    public SkinCreateDraftTests()
    {
        // The skin colour broker is not kept in a field, since no test publishes to it.
        _draft = new SkinCreateDraft(_resets, _genders, new Broker<ChangeSkinColorMessage>(), _colors, _variants);
        _draft.OnScopeStart();
        _draft.Begin(7);
    }

    [Fact]
    public void The_last_choices_are_the_look()
    {
        _genders.Publish(new(EGender.Female));
        Wear(EGeometry.Hair, 1304);
        Wear(EGeometry.Shirt, 1702, color: 2);
        // The later shirt replaces item and colour together: 1702 with colour 2 gives way to 1701
        // with colour 1, hence MaterialIndex 1 below.
        Wear(EGeometry.Shirt, 1701, color: 1);
        Wear(EGeometry.Hat, 2401);
        // A variant without an item takes the hat off, so HatId returns to 0.
        _variants.Publish(new(EGeometry.Hat, null, 0));

        Assert.Equal((7u, (byte)EGender.Female, 1304, 1701, 0),
            (_draft.Data.Id, _draft.Data.GenderId, _draft.Data.HairId, _draft.Data.ShirtId, _draft.Data.HatId));
        Assert.Equal("{\"MaterialIndex\":1}", _draft.Data.ShirtVariant);
    }

    [Fact]
    public void New_clothes_don_t_wash_out_the_colour_of_the_hair()
    {
        _colors.Publish(new(EGeometry.Hair, Color.FromHex("7A2F1C")));
        _colors.Publish(new(EGeometry.Shirt, Color.White));
        Wear(EGeometry.Hair, 1304);

        // The reset takes the hair item away but keeps its colour, which the white of the shirt
        // must not have touched either.
        _resets.Publish(default);

        Assert.Equal(0, _draft.Data.HairId);
        Assert.Contains("7A2F1C", _draft.Data.HairVariant, StringComparison.OrdinalIgnoreCase);
    }

    [Fact]
    public void Every_place_on_the_body_is_remembered_as_it_was_chosen()
    {
        var places = Enum.GetValues<EGeometry>().Where(place => place != EGeometry.None).ToArray();
        // Each place gets its own number, so two places swapped in the draft or in ToPlayerSkin
        // would show.
        foreach (var place in places)
            Wear(place, 1000 + (uint)place);

        var skin = _draft.Data.ToPlayerSkin();
        // GetValues sorts by numeric value, so this list has to follow the order of EGeometry, and
        // a new place needs its entry here.
        uint?[] worn =
        [
            skin.AccessoriesId, skin.HeadId, skin.HairId, skin.TorsId, skin.LegId, skin.FootId, skin.ShirtId, skin.ArmorId,
            skin.MaskId, skin.GlovesId, skin.GlassesId, skin.WatchesId, skin.BraceletId, skin.HatId,
        ];
        Assert.Equal(places.Select(place => (uint?)(1000 + (uint)place)), worn);
    }

    private void Wear(EGeometry place, uint item, uint color = 0) =>
        _variants.Publish(new(place, new ClothesInventoryItemConfig { Id = item, ClothesType = place }, color));
}
