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
using Quillon.Scopes;
using Quillon.Tasks;

namespace Korvane.LocalWorld.Rooms;

/// <summary>Lets people into shops, offices and homes, and out again.</summary>
public sealed class DoorKeeper(TriggerPoints points, PlayerTriggers triggers, Travels travels, CitySurvey city, InteriorTemplates rooms,
    RoomLife life, ConsoleWords words, FrameTasks tasks) : IScopeStart
{
    private const string WayOut = "way_out";
    private const float Radius = 0.85f; // who has just come in stands outside of it

    private readonly Dictionary<string, (InteriorKind Room, Vector3 Step)> _doors = [];

    public void OnScopeStart()
    {
        travels.RoomLeft += player => triggers.Remove(player, WayOut);
        words.Add("enter", "enter cafe_1: through the door of that place", call =>
            Enter(call.Player, _doors.ContainsKey(call.Text(0)) ? call.Text(0) : throw new ConsoleException("There is no such door")));
        tasks.Detach(OpenAsync());
    }

    private async Task OpenAsync()
    {
        var plan = await city.GetPlanAsync();
        foreach (var place in Places.All)
        {
            if (PlaceRooms.Behind(place) is not { } room || plan.FindDoor(place) is not { } door)
                continue;

            _doors[place.Id] = (room, door.Step);
            points.Add($"door_{place.Id}", $"_place_{place.Id}", door.Step, player => Enter(player, place.Id));
        }
    }

    private void Enter(WorldPlayer player, string place)
    {
        var (room, door) = _doors[place];
        travels.EnterRoom(player, InteriorScenes.KeyOf(room), EDimensionType.Waiting, door);
        life.Welcome(room, door);
        var inside = door - Vector3.UnitY * InteriorTemplates.Depth + rooms.SpotOf(room, Interior.Door).Position;
        triggers.Add(player, new TriggerNetworkData(WayOut, inside, ETriggerType.LocalInteraction, Radius, Retry: false),
            () => travels.LeaveRoom(player));
    }
}
