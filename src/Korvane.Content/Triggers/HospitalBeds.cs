using System.Numerics;
using Korvane.Content.Items;
using Korvane.Content.Objects;
using Korvane.Content.Storage;
using Korvane.Game.Core.Data;
using Korvane.Game.Core.Furniture;
using Korvane.Game.Core.Triggers.TriggerDetection.InteractionButton.SelectionMarker;
using Korvane.Game.Core.Triggers.TriggerZones;
using Korvane.Game.Infrastructure.AssetManagement;
using Quillon;
using Quillon.Physics;
using Quillon.Rendering;

namespace Korvane.Content.Triggers;

/// <summary>The fresh-air ward beside City Hospital. Amira Wells swears by sea wind.</summary>
public static class HospitalBeds
{
    public const string Template = "HospitalBed";

    /// <summary>The number of the bunk in a cell.</summary>
    public const uint Bunk = 100;

    /// <summary>Metres from the middle of a bed to where somebody stands before it.</summary>
    internal const float Beside = 0.9f;

    private const int Count = 4;
    private const float Mattress = 0.62f, Reach = 1.3f, Near = 30, Far = 250; // metres
    private const float FeetFirst = 270; // degrees; the pillow lies to the right

    private static readonly Vector3 First = new(-1454, 11.08f, -472), Next = new(0, 0, 3);
    private static readonly Lazy<Material[]> Materials = new(ItemMaterials.Create);

    public static FurnitureSpawnerConfig Config { get; } = new()
    {
        FurnitureList = new FurnitureList(new TriggerZonesTable(AssetKeys.Of(Template), [.. Enumerable.Range(0, Count).Select(static i =>
            new ClientZoneData((uint)i + 1, Template, new PointData(First + Next * i, Quaternion.Identity), Vector3.One))]), []),
    };

    public static GameObject Build(Stock? stock = null)
    {
        var (models, frame) = (new ObjectModels(stock), new GameObject("Frame") { Layer = Layers.Props });
        frame.Add(new MeshRenderer(models.Get(ObjectKind.HospitalBed).Mesh, Materials.Value) { DrawDistance = Near });
        frame.Add(new MeshRenderer(models.Coarse(ObjectKind.HospitalBed).Mesh, Materials.Value) { DrawFrom = Near, DrawDistance = Far });
        return BuildAround(frame);
    }

    /// <summary>What can be used of a bed that a room has already: as long, as wide and as high as these.</summary>
    public static GameObject BuildPlace() => BuildAround(new("Frame") { Layer = Layers.Props });

    private static GameObject BuildAround(GameObject frame)
    {
        var solid = new BoxCollider { Size = new(2.1f, Mattress, 0.9f), Center = new(0, Mattress / 2, 0) };
        frame.Add(solid);

        var bed = new GameObject(Template) { Layer = Layers.Trigger };
        bed.Add(frame);
        bed.Add(new SphereCollider { IsTrigger = true, Radius = Reach, Center = new(0, Mattress, 0) });
        bed.Add(SelectionMarkerPlace.Above(bed, Mattress + 0.5f));
        bed.Add(new FurnitureTriggerZone
        {
            StayPoint = Place("Beside", new(0, 0, Beside)),
            LiePoint = Place("Mattress", new(0, Mattress, 0)),
            FurnitureCollider = solid,
        });
        return bed;

        Transform Place(string name, Vector3 position)
        {
            var place = new GameObject(name);
            place.Transform.LocalPosition = position;
            place.Transform.LocalEuler = new(0, FeetFirst, 0);
            bed.Add(place);
            return place.Transform;
        }
    }
}
