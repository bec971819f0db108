/*
 * Builds the objects that hang in a right hand, and the handcuffs. Known leads from a name to a
 * way of making its model: catalogue items come from ItemModels, the other things are drawn below
 * with a Modeller. AddTo registers a template for each name; when it is built, Build finds or
 * makes the model, ModelOf and Keep go through the stock, and InRightHand adds pose and renderer.
 * Pack takes the same way through Keep without building objects. Meshes and materials are shared
 * by the objects of one HandItems.
 */
using System.Numerics;
using Korvane.Content.Catalogue;
using Korvane.Content.Items.Modelling;
using Korvane.Content.Storage;
using Korvane.Game.Infrastructure.AssetManagement;
using Quillon;
using Quillon.Assets;
using Quillon.Rendering;

namespace Korvane.Content.Items;

/// <summary>What people have in their right hand while they do something.</summary>
public sealed class HandItems(Stock? stock = null)
{
    /// <summary>
    /// The names serve as asset keys and, behind "items/", as stock keys, so a new spelling changes
    /// both.
    /// </summary>
    public const string Shovel = "Hand_Shovel", Phone = "Hand_Phone", Cup = "Hand_Cup", Book = "Hand_Book", Pad = "Hand_Pad", Umbrella = "Hand_Umbrella";

    /// <summary>
    /// Static, while the models belong to an instance; that's why each function is handed its
    /// ItemModels. Nothing is drawn until a function is called. Two catalogue items with the same
    /// id would make the constructor throw.
    /// </summary>
    private static readonly Dictionary<string, Func<ItemModels, ItemModel>> Known = new(OfCatalogue.Select(static item =>
        KeyValuePair.Create<string, Func<ItemModels, ItemModel>>(NameOf(item), models => models.Get(item.Id))))
    {
        [Shovel] = static _ => Draw(DrawShovel, new(0, 0.78f, 0)),
        [Phone] = static _ => Draw(DrawPhone, new(0, 0.05f, 0.012f)),
        [Cup] = static _ => Draw(DrawCup, new(0, 0.045f, 0)),
        [Book] = static _ => Draw(DrawBook, new(0, 0.06f, -0.1f)),
        [Pad] = static _ => Draw(DrawPad, new(0, 0.05f, 0.012f)),
        [Umbrella] = static _ => Draw(DrawUmbrella, new(0, 0.06f, 0)),
    };

    private readonly ItemModels _models = new(stock);
    private readonly Material[] _materials = ItemMaterials.Create();
    /// <summary>
    /// Models by name, so a second Build makes a new object around the same mesh.
    /// </summary>
    private readonly Dictionary<string, ItemModel> _drawn = [];

    public static IEnumerable<string> Names => Known.Keys;

    /// <summary>Items that somebody can have in the hand.</summary>
    public static IEnumerable<Item> OfCatalogue => ItemCatalogue.All.Where(static item => item.Held is not null);

    /// <summary>
    /// Made on first reading and kept in the property's own field.
    /// </summary>
    private Mesh Cuffs => field ??= Keep("Handcuffs", static () => Draw(DrawCuffs, default)).Mesh;

    public void AddTo(AssetSystem assets)
    {
        // The key must be formed as in ItemsContent, whose prop bindings look for AssetKeys.Of the
        // same name.
        foreach (var name in Known.Keys)
            assets.Register(AssetKeys.Of(name).Id, new Template(name, () => Build(name)));
    }

    public static string NameOf(Item item) => $"Hand_{item.Id}";

    /// <summary>An object to hang below the bone of the right hand.</summary>
    public GameObject Build(string name) =>
        InRightHand(name, _drawn.TryGetValue(name, out var model) ? model : _drawn[name] = ModelOf(name));

    /// <summary>The same for an item of the catalogue.</summary>
    public GameObject Build(int itemId) => InRightHand("Hand item", _models.Get(itemId));

    /// <summary>The same with what there is to know of it.</summary>
    public (GameObject Thing, ItemModel Model) BuildWeapon(int itemId) => (Build(itemId), _models.Get(itemId));

    /// <summary>Closed, around two wrists that lie 11 cm apart along x.</summary>
    public GameObject BuildHandcuffs()
    {
        var handcuffs = new GameObject("Handcuffs");
        handcuffs.Add(new MeshRenderer(Cuffs, _materials));
        return handcuffs;
    }

    internal static void Pack(Stock stock)
    {
        var items = new HandItems(stock);
        // Read only for its call to Keep: the handcuffs aren't among Names, so the loop below
        // would miss them.
        _ = items.Cuffs;
        foreach (var name in Names)
            items.ModelOf(name);
    }

    /// <summary>
    /// A name that isn't in Known throws once the function runs.
    /// </summary>
    private ItemModel ModelOf(string name) => Keep(name, () => Known[name](_models));

    private ItemModel Keep(string name, Func<ItemModel> make) => (stock ?? Stock.None).Get($"items/{name}", make);

    private GameObject InRightHand(string name, ItemModel model)
    {
        var item = new GameObject(name);
        // Only position and rotation are used; a scale in the matrix would be lost.
        Matrix4x4.Decompose(model.InRightHand, out _, out var rotation, out var position);
        item.Transform.SetLocalPose(position, rotation);
        item.Add(new MeshRenderer(model.Mesh, _materials));
        // HoldersColor sets the properties of the MeshRenderer on its own object, so the renderer
        // is added first.
        if (name == Umbrella)
            item.Add<HoldersColor>();
        return item;
    }

    /// <summary>
    /// Shapes are drawn in centimetres, the grip is given in metres: the shovel's 0.78 is 78 on a
    /// shaft that runs from 22 to 104.
    /// </summary>
    private static ItemModel Draw(Action<Modeller> draw, Vector3 grip)
    {
        var modeller = new Modeller(default, 1);
        draw(modeller);
        return new ItemModel(modeller.ToMesh("Hand item"), grip);
    }

    private static void DrawShovel(Modeller m)
    {
        m.In("B98D52").At().Tube(1.7f, 8, (0, 22, 0), (0, 104, 0)).In("7A5A34").Tube(1.5f, 8, (-5.5f, 105, 0), (5.5f, 105, 0));
        m.In("8F979C", Finish.Metal).At(0, 12, 0, pitch: 6).Box(20, 25, 1, 0.4f).At(0, 25).Turned(8, (2.6f, 0), (2.2f, 7), (0, 7));
    }

    private static void DrawCup(Modeller m)
    {
        m.In("F3F1EA", Finish.Gloss).At().Turned(10, (0, 0), (2.6f, 0), (3.8f, 9), (3.5f, 9), (3.3f, 8));
        // The coffee is 3.4 wide from the middle, a little more than the cup's inner 3.3 at that
        // height, which leaves no gap.
        m.In("5A3524", Finish.Gloss).At().Turned(10, (3.4f, 8), (0, 8));
    }

    private static void DrawBook(Modeller m)
    {
        // The halves mirror each other. A cover reaches 7.1 to either side of its middle at 6.8,
        // so even turned by 14 degrees the two meet at the spine.
        foreach (var side in (int[])[-1, 1])
        {
            m.In("2F7F93").At(side * 6.8f, 10, -1.2f, yaw: side * 14).Box(14.2f, 20.5f, 0.4f, 0.1f);
            m.In("F4EEDC").At(side * 6.4f, 10, -1.9f, yaw: side * 14).Box(13, 19.5f, 1.1f, 0.1f);
        }
    }

    private static void DrawPad(Modeller m) => m.In("F4EEDC").At(0, 7).Box(9, 14, 0.8f, 0.1f);

    private static void DrawUmbrella(Modeller m)
    {
        m.In("3A2C24").At().Tube(1.3f, 6, (0, 0, 0), (0, 12, 0)).In("8F979C", Finish.Metal).Tube(0.5f, 5, (0, 12, 0), (0, 106, 0));
        // White, so that the holder's colour shows unaltered. The outline runs along the underside
        // to the rim at 52 and back over the top, 1 cm higher in the middle.
        m.In("FFFFFF").At().Turned(8, (0, 99), (20, 95.5f), (38, 87), (52, 74), (38.5f, 88), (20, 96.5f), (0, 100));
    }

    private static void DrawCuffs(Modeller m)
    {
        // The rings stand 5.5 to each side, which makes the 11 cm between the wrists. Lowered by
        // 0.8, half their height, they are level with the link, whose ends at 1.8 reach 0.4 past
        // the rings' outer edge at 1.4.
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
            m.In("C9CED4", Finish.Metal).At(side * 5.5f, -0.8f).Turned(12, (3.3f, 0), (4.1f, 0), (4.1f, 1.6f), (3.3f, 1.6f), (3.3f, 0));
        m.At().Tube(0.5f, 6, (-1.8f, 0, 0), (1.8f, 0, 0));
    }

    private static void DrawPhone(Modeller m)
    {
        m.In("22262C", Finish.Gloss).At(0, 7.5f).Box(7.2f, 15, 0.9f, 0.4f);
        // The front of the body lies at -0.45 and that of the screen at -0.48, so the screen
        // stands out by 0.03 and isn't hidden.
        m.In("9CCBDD", Finish.Gloss).At(0, 7.5f, -0.42f).Box(6.5f, 13.6f, 0.12f, 0.05f);
    }
}
