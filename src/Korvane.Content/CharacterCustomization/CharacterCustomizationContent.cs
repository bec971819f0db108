/*
 * Hands the game what it needs for changing looks: texts, items, the shop and appearance screens,
 * their settings and the fitting room. The settings refer to the fitting room by the same name
 * under which AddTemplates registers its builder. That builder joins the mirror's cameras, the
 * outfit being tried on and a person who shows it. The gallery opens the same screens with sample
 * data, taking its goods from ClothesTable so that offers and prices are real ones.
 */
using Korvane.Content.Catalogue;
using Korvane.Content.CharacterCustomization.Apparel;
using Korvane.Content.Delivery;
using Korvane.Content.Interface.Gallery;
using Korvane.Content.Items;
using Korvane.Content.Menu;
using Korvane.Content.People.Players;
using Korvane.Content.Storage;
using Korvane.Content.Texts;
using Korvane.Game.Core.Inventory;
using Korvane.Game.Core.Money;
using Korvane.Game.Infrastructure.AssetManagement;
using Korvane.Game.Meta.CharacterCustomization;
using Korvane.Game.Meta.CharacterCustomization.Appearance;
using Korvane.Game.Meta.CharacterCustomization.Shared.Config;
using Korvane.Game.Meta.Shop;
using Korvane.Game.UI.Appearance;
using Korvane.Game.UI.Shop;
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers;
using Korvane.Game.UI.ViewService.Providers.Shop;
using Quillon;
using Quillon.Assets;
using Quillon.Interface;
using Quillon.Rendering;
using static Korvane.Game.Meta.CharacterCustomization.CustomizationBehaviour;

namespace Korvane.Content.CharacterCustomization;

/// <summary>Everything about the looks of players: names of what can be worn, shops, fitting room and barber.</summary>
public sealed class CharacterCustomizationContent : FeatureContent
{
    /// <summary>
    /// Both the registered template and the reference in Tuning use this name; they have to agree
    /// for the room to be found.
    /// </summary>
    private const string FittingRoom = "Fitting room";

    /// <summary>In the order of the screens.</summary>
    private static readonly (EGeometry Place, MaterialIconKind Icon)[] Places =
    [
        (EGeometry.None, MaterialIconKind.Account), (EGeometry.Head, MaterialIconKind.FaceMan), (EGeometry.Hair, MaterialIconKind.ContentCut),
        (EGeometry.Tors, MaterialIconKind.Hanger), (EGeometry.Shirt, MaterialIconKind.TshirtCrew), (EGeometry.Armor, MaterialIconKind.Shield),
        (EGeometry.Leg, MaterialIconKind.HumanMale), (EGeometry.Feet, MaterialIconKind.ShoeSneaker), (EGeometry.Hat, MaterialIconKind.HatFedora),
        (EGeometry.Glasses, MaterialIconKind.Glasses), (EGeometry.Mask, MaterialIconKind.DominoMask), (EGeometry.Gloves, MaterialIconKind.HandBackRight),
        (EGeometry.Accessories, MaterialIconKind.BagPersonal), (EGeometry.Watches, MaterialIconKind.Watch), (EGeometry.Bracelet, MaterialIconKind.CircleOutline),
    ];

    /// <summary>
    /// Static initialisers run from top to bottom, so this must stay below Places. Text keys are
    /// made from the enum name, as in _looksHat and _looksHatText, so renaming a place changes its
    /// keys. A place listed twice would make ToDictionary throw.
    /// </summary>
    public static ClothesCategoriesUIConfig Categories { get; } = new()
    {
        Categories = Places.ToDictionary(static row => row.Place, static row => new ClothesCategoryUIData($"_looks{row.Place}", $"_looks{row.Place}Text", row.Icon)),
    };

    public override IEnumerable<GameText> Texts => LooksTexts.All;

    public override IEnumerable<Item> Items => ClothesItems.All;

    public override IEnumerable<ScreenRow> Screens =>
    [
        Screen<ClothesShopViewProvider, ClothesShopView>(EViewSortingOrder.Center, Stage),
        Screen<AppearanceViewProvider, AppearanceView>(EViewSortingOrder.Center, Stage),
    ];

    public override IEnumerable<object> MenuTuning => [Categories];

    /// <summary>
    /// The face price goes to the service here and to the picture in the gallery from the same
    /// constant, so the two can't differ.
    /// </summary>
    public override IEnumerable<object> Tuning =>
    [
        Categories,
        new FittingRoomServiceConfig { FittingRoomReference = AssetKeys.Of(FittingRoom) },
        new AppearanceServiceConfig { Wardrobe = Newcomers.Room.Wardrobe, Price = ClothesTable.FacePrice },
    ];

    /// <summary>
    /// The functions build a screen only when called. Their names, clothes_1 and barber_1, must be
    /// places in the plan that have a shop.
    /// </summary>
    public override IEnumerable<(string Name, Func<Canvas> Build)> Gallery =>
    [
        ("clothes", static () => HudScreens.Show(HudScreens.Fill(new ClothesShopView(), static view => Fill(view, "clothes_1")))),
        ("haircuts", static () => HudScreens.Show(HudScreens.Fill(new ClothesShopView(), static view => Fill(view, "barber_1")))),
        ("faces", static () => HudScreens.Show(HudScreens.Fill(new AppearanceView(), static view =>
        {
            var faces = Newcomers.Room.Wardrobe.Config[EGender.Female].Outfits[EGeometry.Head].Elements;
            // Shows the second face as chosen, so the women's wardrobe needs at least two heads.
            view.Fill(faces, faces[1], skin: 2, ItemIcons.PaintAsync);
            view.ShowPrice(ClothesTable.FacePrice);
        }))),
    ];

    public override void AddTemplates(AssetSystem assets, Stock? stock) => Add(assets, FittingRoom, BuildFittingRoom);

    /// <summary>
    /// The room, with its cameras, outfit and lamp, is built even if the host has no wardrobe; only
    /// the person is left out then.
    /// </summary>
    private static GameObject BuildFittingRoom()
    {
        var room = MirrorCameras.Build();
        var outfit = room.Add(new CreatePlayerOutfitBehaviour());
        if (Host.Current.TryGet<PlayerWardrobe>(out var wardrobe)) // else nobody looks
            room.Add(new PreviewPerson(room.Add(new StagePerson(wardrobe) { StandsStill = true }), outfit));
        var lamp = new GameObject("Lamp") { Transform = { LocalPosition = new(-1.1f, 2.3f, 1.9f) } };
        lamp.Add(new Light { Color = Color.FromHex("FFF1E0"), Intensity = 1.4f, Range = 5 });
        room.Add(lamp);
        return room;
    }

    /// <summary>
    /// Sample balances and a sample cart. The place must be of a kind that FindShop knows, since
    /// its null result would throw at Value.
    /// </summary>
    private static void Fill(ClothesShopView view, string place)
    {
        view.FillMoney(EBalanceType.Cash, 1_480);
        view.FillMoney(EBalanceType.Bank, 96_200);
        view.FillHardCurrency(250);
        // Offers carry only ids and prices, so the item is looked up in the catalogue. The cast
        // holds because ClothesTable sells nothing but items whose effect is Clothes.
        var offers = ClothesTable.FindShop(Plan.Places.Named(place))!.Value.Items!
            .Select(static offer => (Offer: offer, Item: (ClothesInventoryItemConfig)ItemCatalogue.Get((int)offer.ItemId).ToConfig())).ToList();
        view.Fill(offers, Categories, new Dictionary<EGeometry, (ClothesInventoryItemConfig, uint)>(), ItemIcons.PaintAsync);
        // The cart is keyed by type, so DistinctBy has to come before ToDictionary, which throws
        // on a repeated key. At most two types get in, one piece of each; a shop with a single
        // type gives one entry.
        view.FillCart(offers.DistinctBy(static offer => offer.Item.ClothesType).Take(2).ToDictionary(static offer => offer.Item.ClothesType,
            static offer => new ClothesShopCartEntry(offer.Item, 1, offer.Offer.Price, offer.Offer.HardCurrencyPrice)));
    }
}
