/*
 * Makes the things that lie on the ground, in two steps. AddTo registers a template for each color
 * of each item that has a valid reference, and the template makes its object through Build. Dress
 * then gives such an object what lets players find it: a trigger sphere and a marker.
 */
using System.Numerics;
using Korvane.Content.Catalogue;
using Korvane.Content.Items;
using Korvane.Content.Storage;
using Korvane.Content.Triggers;
using Korvane.Game.Core.Triggers.TriggerDetection.InteractionButton.SelectionMarker;
using Korvane.Game.Infrastructure.AssetManagement;
using Quillon;
using Quillon.Assets;
using Quillon.Physics;
using Quillon.Rendering;

namespace Korvane.Content.Inventory;

/// <summary>How things lie on the ground.</summary>
internal static class DroppedItems
{
    private const float Reach = 0.3f, SignHeight = 0.6f, DrawDistance = 60; // metres

    /// <summary>None for faces and hair, which nobody can drop.</summary>
    public static AssetReference ReferenceOf(Item item, int color = 0) =>
        item.Effect is Clothes { Slot: ClothesSlot.Head or ClothesSlot.Hair } ? default : AssetKeys.Of($"Dropped/{item.Id}/{color}");

    public static void AddTo(AssetSystem assets, Stock? stock)
    {
        // One set serves all the templates, through the builders that capture it.
        var (models, materials) = (new ItemModels(stock), ItemMaterials.Create());
        foreach (var item in ItemCatalogue.All)
        {
            for (var color = 0; color < ItemIcons.ColorsOf(item); color++)
            {
                // A for loop has a single variable for all rounds, and the builder runs later.
                // Without this copy, an item with three colors would ask for color 3 in each
                // template, past its last, which is 2.
                var chosen = color;
                if (ReferenceOf(item, color) is { IsValid: true } reference)
                    assets.Register(reference.Id, new Template($"Dropped {item.Id} {chosen}", () => Build(models.Dropped(item.Id, chosen), materials)));
            }
        }
    }

    /// <summary>What a client adds, so that players find the thing.</summary>
    public static void Dress(GameObject drop)
    {
        drop.Layer = Layers.Trigger;
        drop.Add(new SphereCollider { IsTrigger = true, Radius = Reach });
        drop.Add(SelectionMarkerPlace.Above(drop, SignHeight));
        drop.Add<GroundSeeker>(); // on a step before a door
    }

    private static GameObject Build(ItemModel model, Material[] materials)
    {
        var (thing, view) = (new GameObject("Dropped item"), new GameObject("View"));
        // The lying pose goes to the child, which leaves the pose of the root free for the place
        // of the drop. The scale is discarded.
        Matrix4x4.Decompose(model.OnGround, out _, out var rotation, out var position);
        view.Transform.SetLocalPose(position, rotation);
        view.Add(new MeshRenderer(model.Mesh, materials) { DrawDistance = DrawDistance });
        thing.Add(view);
        thing.Add<GroundSeeker>();
        return thing;
    }
}
