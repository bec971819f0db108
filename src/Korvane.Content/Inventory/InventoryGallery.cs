/*
 * Fills the two inventory views with fixed stacks so that they can be looked at without a running
 * game. All names the pages; ShowBag and ShowStore each make a new view, give it an account, then
 * the stacks and an icon loader. CreateIcons registers a picture for the goods in the arrays with
 * the host's assets, and Shelf answers the loader from those same assets. Host.Current must
 * therefore be set up before a page is built.
 */
using System.Reflection;
using Korvane.Content.Catalogue;
using Korvane.Content.Delivery;
using Korvane.Content.Interface.Gallery;
using Korvane.Game.API.Response;
using Korvane.Game.Core.Inventory;
using Korvane.Game.Infrastructure.Account;
using Korvane.Game.Infrastructure.AssetManagement;
using Korvane.Game.UI;
using Korvane.Game.UI.Inventory;
using Quillon;
using Quillon.Assets;
using Quillon.Interface;
using static Korvane.Game.Meta.CharacterCustomization.CustomizationBehaviour;

namespace Korvane.Content.Inventory;

/// <summary>A well-filled bag, alone and beside a boot.</summary>
internal static class InventoryGallery
{
    /// <summary>
    /// Account signs in as Somebody, so in Bag the stack of item 318 belongs to the viewer and that
    /// of 320 to another player.
    /// </summary>
    private const uint Somebody = 1, SomebodyElse = 2;

    /// <summary>
    /// A null is an empty cell. The 22 cells written out and the 18 empty ones after them make 40,
    /// so a stack added here should take the place of an empty cell if the length is to stay.
    /// </summary>
    internal static readonly InventoryStack?[] Bag =
    [
        Of(4, 7), Of(17, 3), Of(3, 2), Of(9), Of(42, 12), Of(101, 48), Of(52, 4), Of(501),
        Of(318, owner: Somebody), Of(320, owner: SomebodyElse), Of(306), null, Of(301), Of(350), Of(1405), Of(1504),
        Of(1901), null, Of(2401), Of(2205, color: 2), Of(1702, color: 1), Of(309, 3), .. new InventoryStack?[18],
    ];

    private static readonly InventoryStack?[] Clothes = [Of(1703), Of(1501), Of(1601), Of(2102), Of(1102), Of(1801)];
    private static readonly InventoryStack?[] Weapons = [Of(201), Of(211), null];
    /// <summary>
    /// Again 40 cells: five written out and 35 empty.
    /// </summary>
    private static readonly InventoryStack?[] Boot = [Of(304), Of(302), null, Of(333, 8), Of(5, 2), .. new InventoryStack?[35]];

    public static IEnumerable<(string, Func<Canvas>)> All => [("inventory", ShowBag), ("store", ShowStore)];

    /// <summary>
    /// Each read makes a new service, so what one page changes in its account doesn't reach
    /// another.
    /// </summary>
    internal static AccountPersistentService Account
    {
        get
        {
            var account = new AccountPersistentService(Host.Current.Credentials, Host.Current.Preferences);
            account.SetPlayerResponse(new PlayerResponseBase { Id = Somebody });
            return account;
        }
    }

    private static PlayerInventoryView ShowBag()
    {
        var view = new PlayerInventoryView();
        view.Construct(Account);
        view.Refresh(Bag, Clothes, Weapons, 30, EGender.Male, CreateIcons());
        view.SetSatiety(0.71f);
        return view;
    }

    private static ExternalInventoryView ShowStore()
    {
        var (view, icons) = (new ExternalInventoryView(), CreateIcons());
        view.Construct(Account);
        view.Refresh(EInventoryType.Player, Bag, 23.4f, 30, EGender.Male, icons);
        view.Refresh(EInventoryType.External, Boot, 52.2f, 70, EGender.Male, icons);
        view.SetExternalInventoryTitle("_storeCar");
        return view;
    }

    /// <summary>
    /// Colour 0 stands for no colour and leaves the metadata at its default; Of(2205, color: 2)
    /// gets clothes metadata with 2 in it.
    /// </summary>
    private static InventoryStack Of(int id, uint count = 1, uint color = 0, uint? owner = null) => new(
        ItemCatalogue.Get(id).ToConfig(), count, color == 0 ? default : InventoryCellMetadata.Create(new ClothesCellMetadata(color)), owner);

    /// <summary>Painted at once, since nobody waits for a gallery's pictures.</summary>
    internal static ItemIconsLoader CreateIcons()
    {
        // OfType drops the empty cells, and the colour is read back from the metadata as a
        // material index. A stack in a new array gets its icon only if that array is listed here
        // too.
        Good[] seen = [.. new[] { Bag, Clothes, Weapons, Boot }.SelectMany(static stacks => stacks).OfType<InventoryStack>()
            .Select(static stack => new Good((int)stack.Item.Id, Color: (int)stack.Metadata.GetMaterialIndex())).Distinct()];
        var (goods, assets) = (new Goods(seen), Host.Current.Assets);
        foreach (var good in seen)
        {
            var reference = ItemIconAssets.ReferenceOf(good.Id, good.Color);
            // Both pages come through here, so a reference that is known already is left alone and
            // keeps its first picture.
            if (!assets.Knows(reference))
                assets.Register(reference.Id, () => goods.Icon(good));
        }

        // The proxy implements IAssetProvider at run time and sends its calls to Shelf.Invoke,
        // which is why Shelf can't be sealed.
        return new ItemIconsLoader(DispatchProxy.Create<IAssetProvider, Shelf>());
    }

    /// <summary>All of the game's way to its assets that icons need.</summary>
    private class Shelf : DispatchProxy
    {
        /// <summary>
        /// Only LoadWithHandle gets an answer: a finished task with the picture that CreateIcons
        /// registered. Other methods return null. The proxy casts the result to the return type of
        /// the called method, so this serves pictures and no other kind of asset.
        /// </summary>
        protected override object? Invoke(MethodInfo? method, object?[]? arguments) =>
            method?.Name == nameof(IAssetProvider.LoadWithHandle) ? Task.FromResult(Host.Current.Assets.Load<Picture>((AssetReference)arguments![0]!)) : null;
    }
}
