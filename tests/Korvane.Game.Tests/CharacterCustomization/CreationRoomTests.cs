/*
 * Checks which messages CreationRoomService sends while a character is made, and how the camera
 * fits its field of view to the window. Every broker from Tell writes its messages as short texts
 * into the shared _said, so one list shows their order across all types. The constructor already
 * opens the room; tests of later steps therefore clear the list first.
 */
using Korvane.Game.Core.Inventory;
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Meta.CharacterCustomization;
using Korvane.Game.Meta.CharacterCustomization.CreationRoom;
using Korvane.Game.Meta.CharacterCustomization.Shared.Config;
using Korvane.Game.Meta.CharacterCustomization.Shared.UI;
using Quillon;
using Quillon.Messaging;
using static Korvane.Game.Meta.CharacterCustomization.CustomizationBehaviour;

namespace Korvane.Game.Tests.CharacterCustomization;

public sealed class CreationRoomTests
{
    /// <summary>
    /// The index 3 makes the skin visible in the messages: "Head 22 3" is a dark head, while Pale
    /// leaves 0.
    /// </summary>
    private static readonly SkinColorConfig Pale = new() { Id = "pale" }, Dark = new() { Id = "dark", HeadMaterialIndex = 3 };

    private static readonly CreationRoomServiceConfig Config = new()
    {
        SkinColors = new() { SkinColors = [Pale, Dark] },
        Wardrobe = new() { Config = new Dictionary<EGender, WardrobeConfig> { [EGender.Male] = Wardrobe(10), [EGender.Female] = Wardrobe(20) } },
    };

    private readonly List<string> _said = [];
    private readonly CreationRoomService _room;

    public CreationRoomTests()
    {
        // A variant is written as place, item id and material index, with 0 for a place left
        // empty. The selector and rotation brokers are not recorded.
        _room = new CreationRoomService(new PreviewMessages(
            Tell<ResetShopMessage>(static _ => "reset"), Tell<ChangeGenderShopMessage>(static message => $"{message.Gender}"),
            Tell<ChangeSkinColorMessage>(static message => message.SkinColorId),
            Tell<VariantShopMessage>(static message => $"{message.Geometry} {message.ItemConfig?.Id ?? 0} {message.Index}"),
            Tell<ChangeColorMessage>(static message => $"{message.Color.ToHex()}"), Tell<CategoryShopMessage>(static message => $"look at {message.Geometry}"),
            new Broker<ChangeColorSelectorMessage>(), new Broker<RotateCharacterMessage>()), new(new ReadyConfigs(Config)));
        _room.Open();
    }

    [Fact]
    public void A_visit_begins_with_the_first_look_and_another_gender_keeps_the_skin()
    {
        // Hair takes its default 13 and not the first of its list, 14. Hat may be empty and has no
        // default, so it gets nothing; Head and Feet may not, and take their first piece.
        Assert.Equal(["reset", "Male", "pale", "Head 12 0", "Hair 13 0", "Hat 0 0", "Feet 16 0", "251D14", "look at None"], _said);

        _room.SelectSkinColor(Dark);
        _said.Clear();
        _room.SelectGender(EGender.Female);
        // The new gender brings its own wardrobe but keeps the dark skin, and the camera is not
        // told to look elsewhere again.
        Assert.Equal(["reset", "Female", "dark", "Head 22 3", "Hair 23 0", "Hat 0 0", "Feet 26 0", "251D14"], _said);
    }

    [Fact]
    public void Faces_follow_the_skin_and_hair_keeps_its_colour()
    {
        _room.SelectHairColor(Color.FromHex("7A2F1C"));
        _said.Clear();
        _room.SelectSkinColor(Dark);
        _room.SelectItem(EGeometry.Hair, Piece(EGeometry.Hair, 40), 0);
        _room.SelectItem(EGeometry.Head, null, 0);
        _room.SelectSkinColor(Pale);
        // A new skin sends the head again with its index, and new hair is followed by the chosen
        // colour. Once the head is taken off, a change of skin sends no head at all.
        Assert.Equal(["dark", "Head 12 3", "Hair 43 0", "7A2F1C", "Head 0 0", "pale"], _said);
    }

    /// <summary>
    /// Narrow windows keep the width of a 16:9 picture. For 4:3 the tangent of 20 degrees grows by
    /// 4/3, to about 0.485, which gives 51.8 degrees. An aspect of 0.001 would give about 179.8 and
    /// is held at 179.
    /// </summary>
    [Theory]
    [InlineData(16 / 9f, 40, Label = "the usual shape keeps the picture as it was drawn")]
    [InlineData(4 / 3f, 51.8f, Label = "a narrow window sees more above and below")]
    [InlineData(64 / 27f, 40, Label = "a broad one cuts off no head")]
    [InlineData(0.001f, 179, Label = "no window turns the picture inside out")]
    public void Every_window_shows_the_whole_person(float aspect, float expected) =>
        Assert.Equal(expected, CustomizationRoomCameraController.FitFieldOfView(40, aspect), 0.1);

    private Broker<T> Tell<T>(Func<T, string> describe)
    {
        var broker = new Broker<T>();
        broker.Subscribe(message => _said.Add(describe(message)));
        return broker;
    }

    /// <summary>
    /// Hair lists its default second, so that taking the default can be told from taking the first.
    /// </summary>
    private static WardrobeConfig Wardrobe(uint first) => new()
    {
        Outfits = new Dictionary<EGeometry, WardrobeConfig.Data>
        {
            [EGeometry.Head] = new([Piece(EGeometry.Head, first)]),
            [EGeometry.Hair] = new([Piece(EGeometry.Hair, first + 1), Piece(EGeometry.Hair, first)], CanBeEmpty: true),
            [EGeometry.Hat] = new([Piece(EGeometry.Hat, first)], CanBeEmpty: true),
            [EGeometry.Feet] = new([Piece(EGeometry.Feet, first)]),
        },
        DefaultOutfits = new Dictionary<EGeometry, ClothesInventoryItemConfig> { [EGeometry.Hair] = Piece(EGeometry.Hair, first) },
    };

    /// <summary>
    /// The id is first plus the number of the place, so it tells both wardrobe and place: Head is
    /// 12 for one gender and 22 for the other.
    /// </summary>
    private static ClothesInventoryItemConfig Piece(EGeometry place, uint first) => new() { Id = first + (uint)place, ClothesType = place };
}
