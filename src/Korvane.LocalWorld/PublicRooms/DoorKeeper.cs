using System.Numerics;
using Korvane.Content.Interiors;
using Korvane.Content.NPC;
using Korvane.Content.Scenes;
using Korvane.Game.Core.Money;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Core.Teleport;
using Korvane.Game.Core.Triggers;
using Korvane.Game.Infrastructure.Dimension;
using Korvane.LocalWorld.Infrastructure.City;
using Korvane.LocalWorld.Infrastructure.Console;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Infrastructure.Possibilities;
using Korvane.LocalWorld.Triggers;
using Korvane.Plan;
using Quillon.Maths;
using Quillon.Scopes;
using Quillon.Tasks;

namespace Korvane.LocalWorld.PublicRooms;

/// <summary>Lets people into shops, offices and homes, and out again.</summary>
public sealed class DoorKeeper(TriggerPointsManager points, PlayerTriggers triggers, Travels travels, CitySurvey city, InteriorTemplates rooms,
    RoomLife life, ConsoleWords words, FrameTasks tasks) : IScopeStart
{
    /// <summary>Metres from whoever stands at a till to where they are spoken to, across the counter.</summary>
    public const float BeforeTill = 1.7f;

    // Metres. Its middle lies beyond the door, so that only the edge of its ring reaches into the room.
    private const float Radius = 2, Beyond = 1.5f, OfferRadius = 1.5f;
    private const float AlongWall = 60; // degrees from straight ahead: with the door any nearer behind, the camera would have no room

    private readonly Dictionary<string, (InteriorKind Room, Vector3 Step, Vector2 Facing)> _doors = [];
    private readonly List<RoomOffer> _offers = [];
    private readonly List<(Func<Place, bool> IsGuarded, Action<WorldPlayer, Place> Knock)> _guards = [];

    public void OnScopeStart()
    {
        travels.RoomLeft += player =>
        {
            triggers.Remove(player, Doorways.WayOut);
            foreach (var id in player.Visit<Offered>().Ids)
                triggers.Remove(player, id);
            player.Visit<Offered>().Ids.Clear();
        };
        travels.RoomGiven += OpenInside;
        words.Add("enter", "enter cafe_1: through the door of that place", call =>
            Open(call.Player, Places.Named(_doors.ContainsKey(call.Text(0)) ? call.Text(0) : throw new ConsoleException("There is no such door"))));
        tasks.Detach(OpenAsync());
    }

    /// <summary>By the feature that it belongs to: what can be done in the rooms of some places.</summary>
    /// <param name="idStart">The id goes on with that of the place, and the client's offers know it by its start.</param>
    /// <param name="spot">A named place of the room; rooms without it are left out.</param>
    /// <param name="before">Metres in front of it.</param>
    /// <param name="isFor">Asked when somebody comes in; null for everybody.</param>
    public void Offer(string idStart, string spot, float before, Func<Place, bool> isThere, Action<WorldPlayer, Place> begin, Func<WorldPlayer, bool>? isFor = null) =>
        _offers.Add(new(idStart, spot, before, isThere, begin, isFor));

    /// <summary>What somebody has done can't be done again, though they are still in the room.</summary>
    public void Withdraw(WorldPlayer player, string idStart)
    {
        foreach (var id in player.Visit<Offered>().Ids.Where(id => id.StartsWith(idStart, StringComparison.Ordinal)))
            triggers.Remove(player, id);
    }

    /// <summary>By the feature that decides who comes in there: it is asked instead of opening the door.</summary>
    public void Guard(Func<Place, bool> isGuarded, Action<WorldPlayer, Place> knock) => _guards.Add((isGuarded, knock));

    /// <summary>Whoever leaves the room of that place by their own wish looks along the street.</summary>
    public void LetOut(WorldPlayer player, string place)
    {
        var facing = _doors[place].Facing;
        var side = HostTable.FindAt(place) is null ? -AlongWall : AlongWall; // who stands beside the door would have the camera at their neck
        travels.Go(player, who => travels.LeaveRoom(who, float.RadiansToDegrees(MathF.Atan2(facing.X, facing.Y)) + side));
    }

    private async Task OpenAsync()
    {
        var plan = await city.GetPlanAsync();
        foreach (var place in Places.All)
        {
            if (place.Room is not { } room || plan.FindDoor(place) is not { } door)
                continue;

            _doors[place.Id] = (room, door.Step, door.Facing);
            points.Add(Doorways.Into(place.Id), $"_place_{place.Id}", door.Step, player => Knock(player, place));
        }
    }

    private void Knock(WorldPlayer player, Place place)
    {
        if (player.Answer(travels.Check(player)) == EResult.Success)
            Open(player, place);
    }

    private void Open(WorldPlayer player, Place place)
    {
        if (_guards.Find(guard => guard.IsGuarded(place)).Knock is { } knock)
        {
            knock(player, place);
            return;
        }

        var (room, door, _) = _doors[place.Id];
        travels.Go(player, who => travels.EnterRoom(who, InteriorScenes.KeyOf(room), EDimensionType.Waiting, door));
    }

    /// <summary>The place behind whose door they are; null in the street, at home or in a cell.</summary>
    private string? FindRoomOf(WorldPlayer player) =>
        player.Get<NetworkCommonProvider>().CurrentInterior is { SceneName.Length: > 0, Type: EDimensionType.Waiting, SpawnPosition: var door }
            ? _doors.FirstOrDefault(entry => entry.Value.Step == door).Key : null;

    /// <summary>Also for those whom the staff bring there, and for those who come back.</summary>
    private void OpenInside(WorldPlayer player)
    {
        if (FindRoomOf(player) is not { } place)
            return;

        var (room, door, _) = _doors[place];
        var till = Regulars.Of(room).FirstOrDefault(static part => part.IsHost)?.Spot;
        if (player.TookOff is null) // or somebody would wave at a watcher
            life.Welcome(room, door, _offers.Exists(offer => offer.Spot == till && offer.IsThere(Places.Named(place))) ? null : HostTable.FindAt(place));
        var spot = rooms.SpotOf(room, Interior.Door);
        var inside = door - Vector3.UnitY * InteriorTemplates.Depth + spot.Position + Vector3.Transform(Vector3.UnitZ * Beyond, Rotations.FromEuler(0, spot.Yaw, 0));
        triggers.Add(player, new TriggerNetworkData(Doorways.WayOut, inside, ETriggerType.LocalInteraction, Radius, Retry: false), () => LetOut(player, place));
        AddOffers(player, Places.Named(place), room, door - Vector3.UnitY * InteriorTemplates.Depth);
    }

    private void AddOffers(WorldPlayer player, Place place, InteriorKind room, Vector3 middle)
    {
        foreach (var offer in _offers)
        {
            if (!offer.IsThere(place) || offer.IsFor?.Invoke(player) == false || rooms.FindSpot(room, offer.Spot) is not { } spot)
                continue;

            var id = offer.IdStart + place.Id;
            var floor = spot.IsResting ? spot.Position with { Y = 0 } : spot.Position;
            var before = middle + floor + Vector3.Transform(Vector3.UnitZ * offer.Before, Rotations.FromEuler(0, spot.Yaw, 0));
            player.Visit<Offered>().Ids.Add(id);
            triggers.Add(player, new TriggerNetworkData(id, before, ETriggerType.LocalInteraction, OfferRadius, Retry: false), () => offer.Begin(player, place));
        }
    }

    private sealed record RoomOffer(string IdStart, string Spot, float Before, Func<Place, bool> IsThere, Action<WorldPlayer, Place> Begin, Func<WorldPlayer, bool>? IsFor);

    private sealed class Offered
    {
        public List<string> Ids { get; } = [];
    }
}
