/*
 * Builds the object that carries the fitting room's cameras. Views says which shot suits which
 * part of the body; Build makes one camera for each distinct shot and hands the controller a map
 * from body part to camera, with the whole figure as default. Place does the geometry: it aims at
 * a height above the origin and shifts the camera sideways.
 */
using System.Numerics;
using Korvane.Game.Meta.CharacterCustomization;
using Korvane.Game.Meta.CharacterCustomization.Shared.UI;
using Quillon;
using Quillon.Maths;
using Quillon.Rendering;

namespace Korvane.Content.CharacterCustomization;

/// <summary>
/// Ways to look at somebody who changes their looks. They stand before the front of the object, and leave the left of the
/// picture to the screen.
/// </summary>
internal static class MirrorCameras
{
    private const float Aspect = 16 / 9f, Aside = 0.45f; // of half the picture

    private static readonly View
        Whole = new(0.93f, 2.75f, 43), Face = new(1.6f, 1.15f, 27), Chest = new(1.24f, 2.2f, 38), Legs = new(0.62f, 2.2f, 36),
        Shoes = new(0.16f, 1.5f, 32, Above: 0.45f), Hands = new(0.9f, 1.6f, 32);

    /// <summary>
    /// Must stay below the shots it names, because static fields are set in textual order. None and
    /// Accessories have no entry.
    /// </summary>
    private static readonly Dictionary<EGeometry, View> Views = new()
    {
        [EGeometry.Head] = Face, [EGeometry.Hair] = Face, [EGeometry.Hat] = Face, [EGeometry.Glasses] = Face, [EGeometry.Mask] = Face,
        [EGeometry.Shirt] = Chest, [EGeometry.Tors] = Chest, [EGeometry.Armor] = Chest,
        [EGeometry.Leg] = Legs, [EGeometry.Feet] = Shoes,
        [EGeometry.Gloves] = Hands, [EGeometry.Watches] = Hands, [EGeometry.Bracelet] = Hands,
    };

    public static GameObject Build()
    {
        var mirror = new GameObject("Mirror");
        // View is a record and compares by value, so Distinct leaves six cameras for thirteen body
        // parts and the default. Two shots with equal numbers would share one.
        var cameras = Views.Values.Append(Whole).Distinct().ToDictionary(static view => view, view => Place(mirror, view));
        mirror.Add(new CustomizationRoomCameraController
        {
            Cameras = Views.ToDictionary(static view => view.Key, view => cameras[view.Value]), DefaultCamera = cameras[Whole],
        });
        return mirror;
    }

    private static VirtualCamera Place(GameObject mirror, View view)
    {
        var eye = new GameObject("View");
        eye.Transform.SetLocalPose(new(0, view.Height + view.Above, view.Distance), Rotations.Look(new Vector3(0, -view.Above, -view.Distance)));
        // Half the width of the picture at the person's distance, the field of view being
        // vertical. For Whole it is tan(21.5°) × 16/9 × 2.75 ≈ 1.93, so the camera moves 0.45 ×
        // 1.93 ≈ 0.87 to the left and the person appears right of the middle.
        var halfWidth = MathF.Tan(float.DegreesToRadians(view.FieldOfView) / 2) * Aspect * view.Distance;
        var camera = eye.Add(new FixedCamera { FieldOfView = view.FieldOfView, Offset = new(-Aside * halfWidth, 0, 0) });
        mirror.Add(eye);
        return camera;
    }

    /// <param name="Height">Metres above the floor, of what is looked at.</param>
    private sealed record View(float Height, float Distance, float FieldOfView, float Above = 0);
}
