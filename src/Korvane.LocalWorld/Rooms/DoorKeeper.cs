/*
 * Puts a trigger at each place that has both a room and a door in the city plan, and takes players
 * through it. Entering moves the player, readies the room and adds a personal trigger for the way
 * out; leaving the room removes that one again. The doors are filled in once the plan has come.
 */
using System.Numerics;
using Korvane.Content.City;
using Korvane.Content.Interiors;
using Korvane.Content.Scenes;
using Korvane.Game.Core.Triggers;
using Korvane.Game.Infrastructure.Dimension;
using Korvane.LocalWorld.City;
using Korvane.LocalWorld.Console;
using Korvane.LocalWorld.Players;
using Korvane.LocalWorld.Travel;
using Korvane.LocalWorld.Triggers;
using Quillon.Maths;
using Quillon.Scopes;
using Quillon.Tasks;

namespace Korvane.LocalWorld.Rooms;

/// <summary>Lets people into shops, offices and homes, and out again.</summary>
public sealed class DoorKeeper(TriggerPoints points, PlayerTriggers triggers, Travels travels, CitySurvey city, InteriorTemplates rooms,
    RoomLife life, ConsoleWords words, FrameTasks tasks) : IScopeStart
{
    // Metres. Its middle lies beyond the door, so that only the edge of its ring reaches into the room.
    private const float Radius = 2, Beyond = 1.4f;
    private const float AlongWall = -60; // degrees from straight ahead: with the door right behind, the camera would have no room

    /// <summary>
    /// By place id. Empty until OpenAsync has the plan, and until then the console word finds no
    /// door.
    /// </summary>
    private readonly Dictionary<string, (InteriorKind Room, Vector3 Step, Vector2 Facing)> _doors = [];

    public void OnScopeStart()
    {
        travels.RoomLeft += player => triggers.Remove(player, Doorways.WayOut);
        words.Add("enter", "enter cafe_1: through the door of that place", call =>
            Enter(call.Player, _doors.ContainsKey(call.Text(0)) ? call.Text(0) : throw new ConsoleException("There is no such door")));
        tasks.Detach(OpenAsync());
    }

    private async Task OpenAsync()
    {
        var plan = await city.GetPlanAsync();
        foreach (var place in Places.All)
        {
            // Places with no room behind them or no door in the plan get no trigger.
            if (PlaceRooms.Behind(place) is not { } room || plan.FindDoor(place) is not { } door)
                continue;

            _doors[place.Id] = (room, door.Step, door.Facing);
            points.Add(Doorways.Into(place.Id), $"_place_{place.Id}", door.Step, player => Enter(player, place.Id));
        }
    }

    /// <summary>
    /// Expects an id that is in the doors; any other throws.
    /// </summary>
    private void Enter(WorldPlayer player, string place)
    {
        var (room, door, facing) = _doors[place];
        travels.EnterRoom(player, InteriorScenes.KeyOf(room), EDimensionType.Waiting, door);
        life.Welcome(room, door);
        var spot = rooms.SpotOf(room, Interior.Door);
        // Goes down from the street door to the room by Depth, then to its door spot, then 1.4
        // metres on along that spot's yaw. With a radius of 2 the ring reaches 0.6 metres back.
        var inside = door - Vector3.UnitY * InteriorTemplates.Depth + spot.Position + Vector3.Transform(Vector3.UnitZ * Beyond, Rotations.FromEuler(0, spot.Yaw, 0));
        // A door facing (0, 1) has yaw 0, so the player comes out turned to -60 degrees.
        triggers.Add(player, new TriggerNetworkData(Doorways.WayOut, inside, ETriggerType.LocalInteraction, Radius, Retry: false),
            () => travels.LeaveRoom(player, float.RadiansToDegrees(MathF.Atan2(facing.X, facing.Y)) + AlongWall));
    }
}
