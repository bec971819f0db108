/*
 * Defines the scene in which a vehicle on sale is looked at. Each load builds the showroom from
 * the city's art, swaps the car on the turntable for an empty place, and adds a camera.
 * VehicleShopInterior carries both, the place and the camera, to the shop.
 */
using System.Numerics;
using Korvane.Content.Interiors;
using Korvane.Content.Scenes;
using Korvane.Game.Core.Vehicle.Shop;
using Korvane.Plan;
using Quillon;
using Quillon.Rendering;

namespace Korvane.Content.Vehicles.Ownership;

/// <summary>The room in which vehicles are sold: that of all showrooms, with an empty turntable and a camera before it.</summary>
public static class DealerScenes
{
    public const string Showroom = "Dealership";

    private static readonly Vector3 Eye = new(-1.9f, 1.75f, 6.1f), LooksAt = new(0, 0.62f, -0.6f);

    private const float Yaw = 32;

    public static void Define(Host host, CityStock stock) => host.Scenes.Define(Showroom, async (scene, _) =>
    {
        var rooms = new InteriorTemplates((await stock.GetAsync()).Art);
        await rooms.PrepareAsync(InteriorKind.Showroom);
        var room = rooms[InteriorKind.Showroom].Build();
        var place = new GameObject("Model place");
        if (room.FindInChildren<Turntable>() is { } turntable) // there is none where nobody looks
        {
            // Its position has to be read before it is destroyed, as the empty place takes it
            // over.
            var exhibit = turntable.Object.FindInChildren<Vehicles.Vehicle>()!.Object;
            place.Transform.LocalPosition = exhibit.Transform.LocalPosition;
            exhibit.Destroy();
            turntable.Enabled = false; // the visitor turns what stands on it
            turntable.Object.Add(place);
        }
        else
        {
            room.Add(place);
        }

        place.Transform.LocalEuler = new(0, Yaw, 0);
        var eye = new GameObject("Camera");
        eye.Transform.LocalPosition = Eye;
        // CreateWorld lays the negative Z axis along the direction it is given. Handing it the way
        // back from LooksAt to Eye therefore makes the camera's positive Z point at LooksAt.
        eye.Transform.LocalRotation = Quaternion.CreateFromRotationMatrix(Matrix4x4.CreateWorld(default, Eye - LooksAt, Vector3.UnitY));
        var camera = eye.Add(new Camera { Far = 200, UsesOcclusionCulling = false });
        room.Add(eye);
        room.Add(new VehicleShopInterior { Camera = camera, ModelPlace = place.Transform });
        scene.Add(room);
    });
}
