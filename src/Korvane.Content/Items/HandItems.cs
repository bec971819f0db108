using System.Numerics;
using Korvane.Content.Items.Icons;
using Korvane.Content.Items.Modelling;
using Korvane.Game.Infrastructure.AssetManagement;
using Quillon;
using Quillon.Assets;
using Quillon.Rendering;

namespace Korvane.Content.Items;

/// <summary>What people have in their right hand while they do something.</summary>
public sealed class HandItems
{
    public const string WateringCan = "Hand_WateringCan", Shovel = "Hand_Shovel", Phone = "Hand_Phone", SprayPaint = "Hand_SprayPaint",
        BoltCutter = "Hand_BoltCutter";

    private static readonly Dictionary<string, Func<ItemModels, ItemModel>> Known = new()
    {
        [WateringCan] = static models => models.Get(313),
        [SprayPaint] = static models => models.Get(309),
        [BoltCutter] = static models => models.Get(311),
        [Shovel] = static _ => Draw(DrawShovel, new(0, 0.78f, 0)),
        [Phone] = static _ => Draw(DrawPhone, new(0, 0.05f, 0.012f)),
    };

    private readonly ItemModels _models = new();
    private readonly Material[] _materials = ItemMaterials.Create();

    public void AddTo(AssetSystem assets)
    {
        foreach (var name in Known.Keys)
            assets.Register(AssetKeys.Of(name).Id, new Template(name, () => Build(name)));
    }

    /// <summary>An object to hang below the bone of the right hand.</summary>
    public GameObject Build(string name)
    {
        var model = Known[name](_models);
        var item = new GameObject(name);
        Matrix4x4.Decompose(model.InRightHand, out _, out var rotation, out var position);
        item.Transform.SetLocalPose(position, rotation);
        item.Add(new MeshRenderer(model.Mesh, _materials));
        return item;
    }

    private static ItemModel Draw(Action<Modeller> draw, Vector3 grip)
    {
        var modeller = new Modeller(default, 1);
        draw(modeller);
        return new ItemModel(modeller.ToMesh("Hand item"), grip, new IconView(0, 0));
    }

    private static void DrawShovel(Modeller m)
    {
        m.In("B98D52").At().Tube(1.7f, 8, (0, 22, 0), (0, 104, 0)).In("7A5A34").Tube(1.5f, 8, (-5.5f, 105, 0), (5.5f, 105, 0));
        m.In("8F979C", Finish.Metal).At(0, 12, 0, pitch: 6).Box(20, 25, 1, 0.4f).At(0, 25).Turned(8, (2.6f, 0), (2.2f, 7), (0, 7));
    }

    private static void DrawPhone(Modeller m)
    {
        m.In("22262C", Finish.Gloss).At(0, 7.5f).Box(7.2f, 15, 0.9f, 0.4f);
        m.In("9CCBDD", Finish.Gloss).At(0, 7.5f, -0.42f).Box(6.5f, 13.6f, 0.12f, 0.05f);
    }
}
