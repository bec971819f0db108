/*
 * Defines one scene for each InteriorKind and builds its room when the scene is loaded. The room
 * is made from templates, given an entrance and the one component that suits its kind, and added
 * to the scene last, when it is fully wired. Places are looked up by name among the Spots of the
 * room's Interior, so the names used here must exist in the room's plan.
 */
using System.Numerics;
using Korvane.Content.Interiors;
using Korvane.Content.Triggers;
using Korvane.Game.Core.Triggers.TriggerDetection.InteractionButton.SelectionMarker;
using Korvane.Game.Core.Triggers.TriggerZones;
using Korvane.Game.Meta.CharacterCustomization;
using Korvane.Game.Meta.Demorgan;
using Korvane.Game.Meta.Fraction.Mechanics.Arrest;
using Korvane.Game.Meta.PublicRooms;
using Korvane.Game.Meta.RealEstate;
using Korvane.Plan;
using Quillon;
using Quillon.Physics;

namespace Korvane.Content.Scenes;

/// <summary>Every room that can be entered is a scene of its own, called "Interior" and its kind.</summary>
public static class InteriorScenes
{
    /// <summary>
    /// Gives "Interior Jail" for Jail, for example. Whoever loads a room should build the key here,
    /// since renaming an enum member changes it.
    /// </summary>
    public static string KeyOf(InteriorKind kind) => $"Interior {kind}";

    public static void Define(Host host, CityStock stock)
    {
        foreach (var kind in Enum.GetValues<InteriorKind>())
        {
            // The body runs at loading, not at definition, so the city's art is awaited only when
            // somebody enters a room.
            host.Scenes.Define(KeyOf(kind), async (scene, _) =>
            {
                var rooms = new InteriorTemplates((await stock.GetAsync()).Art); // its own, so that its meshes go with the scene
                // Must be awaited before the template is taken by its kind on the next line.
                await rooms.PrepareAsync(kind);
                var room = rooms[kind].Build();
                var entrance = AddPlace(room, Interior.Entrance);
                // A kind not named here becomes a public room, so a new kind of home has to be
                // added to the second arm. The cast gives the differing arms a common type.
                room.Add(kind switch
                {
                    InteriorKind.Jail => AddCell(room, entrance),
                    InteriorKind.Nook or InteriorKind.GardenHouse or InteriorKind.Villa => AddHome(room, entrance),
                    _ => (Component)new PublicRoom { EnterPoint = entrance },
                });
                if (room.Get<Interior>().Spots.ContainsKey(Interior.FittingPoint))
                    AddPlace(room, Interior.FittingPoint).Object.Add<FittingPoint>();
                scene.Add(room);
            });
        }
    }

    private static DemorganInterior AddCell(GameObject room, Transform entrance)
    {
        var cell = new GameObject("Cell") { Layer = Layers.Trigger };
        // Centred at height 2 and 8 high, the box reaches from -2 to 6, and 12 to each side.
        cell.Add(new BoxCollider { IsTrigger = true, Size = new(24, 8, 24), Center = new(0, 2, 0) });
        cell.Add<PrisonerCell>();
        room.Add(cell);

        var (bunk, beside) = (HospitalBeds.BuildPlace(), room.Get<Interior>().Spots["bunk"]);
        // The bunk takes the spot's yaw, but its shift goes along the room's X axis whichever way
        // the spot faces.
        bunk.Get<FurnitureTriggerZone>().Initialize(HospitalBeds.Bunk, "Bunk");
        (bunk.Transform.LocalPosition, bunk.Transform.LocalEuler) = (beside.Position + Vector3.UnitX * HospitalBeds.Beside, new(0, beside.Yaw, 0));
        room.Add(bunk);
        return new() { EnterPoint = entrance };
    }

    /// <summary>
    /// Only the wardrobe's marker is kept by the returned component; the exit marker just stands at
    /// the door. The spots for both must exist in each of the three kinds of home.
    /// </summary>
    private static RealEstateInterior AddHome(GameObject room, Transform entrance)
    {
        AddMarker(room, Interior.Door, ERealEstateTriggerMarkerType.Exit);
        return new() { EnterPoint = entrance, InventoryMarker = AddMarker(room, "wardrobe", ERealEstateTriggerMarkerType.Inventory) };
    }

    private static RealEstateTriggerMarker AddMarker(GameObject room, string place, ERealEstateTriggerMarkerType type)
    {
        var (thing, marker) = (new GameObject(place) { Layer = Layers.Trigger }, new RealEstateTriggerMarker { MarkerType = type });
        thing.Transform.LocalPosition = room.Get<Interior>().Spots[place].Position;
        // The sphere reaches from 0.8 below the spot to 2.4 above it. Being round, it needs no
        // yaw, which is why only the position is taken over.
        thing.Add(new SphereCollider { IsTrigger = true, Radius = 1.6f, Center = new(0, 0.8f, 0) });
        thing.Add(SelectionMarkerPlace.Above(thing, 1.6f));
        thing.Add(marker);
        room.Add(thing);
        return marker;
    }

    private static Transform AddPlace(GameObject room, string name)
    {
        var spot = room.Get<Interior>().Spots[name];
        var place = new GameObject(name);
        place.Transform.LocalPosition = spot.Position;
        place.Transform.LocalEuler = new(0, spot.Yaw, 0);
        room.Add(place);
        return place.Transform;
    }
}
