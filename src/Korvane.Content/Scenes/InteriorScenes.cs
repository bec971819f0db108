using Korvane.Content.City;
using Korvane.Content.Interiors;
using Korvane.Game.Meta.Demorgan;
using Korvane.Game.Meta.PublicRooms;
using Quillon;

namespace Korvane.Content.Scenes;

/// <summary>Every room that can be entered is a scene of its own, called "Interior" and its kind.</summary>
public static class InteriorScenes
{
    public static string KeyOf(InteriorKind kind) => $"Interior {kind}";

    public static void Define(Host host, CityStock stock)
    {

        foreach (var kind in Enum.GetValues<InteriorKind>())
        {
            host.Scenes.Define(KeyOf(kind), async (scene, _) =>
            {
                var rooms = new InteriorTemplates((await stock.GetAsync()).Art); // its own, so that its meshes go with the scene
                await rooms.PrepareAsync(kind);
                var room = rooms[kind].Build();
                var entrance = AddEntrance(room);
                room.Add(kind == InteriorKind.Jail
                    ? new DemorganInterior { EnterPoint = entrance }
                    : (Component)new PublicRoom { EnterPoint = entrance });
                scene.Add(room);
            });
        }
    }

    private static Transform AddEntrance(GameObject room)
    {
        var spot = room.Get<Interior>().Spots[Interior.Entrance];
        var entrance = new GameObject(Interior.Entrance);
        entrance.Transform.LocalPosition = spot.Position;
        entrance.Transform.LocalEuler = new(0, spot.Yaw, 0);
        room.Add(entrance);
        return entrance.Transform;
    }
}
