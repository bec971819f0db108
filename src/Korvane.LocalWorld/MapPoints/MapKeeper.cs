/*
 * Spawns the networked map once the city plan is read, fills it with territories and places, then
 * lets random territories be captured one after another. SpawnAsync sets the shared _map and runs
 * that loop over CaptureAsync. The console word starts CaptureAsync beside the loop, so captures
 * of different territories can overlap.
 */
using System.Numerics;
using Korvane.Content.City;
using Korvane.Content.Maps;
using Korvane.Game.Core.MapData;
using Korvane.Game.Infrastructure.Network;
using Korvane.Game.Meta.Fraction;
using Korvane.Game.Meta.Fraction.Gang;
using Korvane.LocalWorld.City;
using Korvane.LocalWorld.Console;
using Quillon;
using Quillon.Maths;
using Quillon.Network;
using Quillon.Scopes;
using Quillon.Tasks;

namespace Korvane.LocalWorld.MapPoints;

/// <summary>Puts the places of the city and the gangs' territories on the map. From time to time one gang comes for another's.</summary>
public sealed class MapKeeper(NetworkServer server, CitySurvey city, ConsoleWords words, RandomSource random, FrameTasks tasks) : IScopeStart
{
    private const float RestSeconds = 240, CaptureSeconds = 120;

    private NetworkMapData? _map; // null until the plan of the city has been read

    public void OnScopeStart()
    {
        SpawnAsync().Forget();
        words.Add("capture", "capture 3: a gang comes for that territory", call =>
        {
            if (_map is { } map && map.Regions.FirstOrDefault(region => region.Id == (uint)call.Number(0)) is { } region)
                CaptureAsync(map, region).Forget();
        });
    }

    private async Task SpawnAsync()
    {
        var land = (await city.GetPlanAsync()).Terrain;
        _map = server.Spawn((uint)NetworkedKind.NumberOf<NetworkMapData>(), built =>
        {
            built.Visibility = NetworkVisibility.Shown;
            var map = built.Object.Get<NetworkMapData>();
            foreach (var territory in Territories.All)
                map.Regions.Add(new(territory.Id, territory.Owner, OnGround(territory.Centre), territory.Side));
            foreach (var place in Places.All)
                map.MapPoints.Add(new(place.Id, OnGround(place.Position), MapMarks.KindOf(place), null));
        }).Object.Get<NetworkMapData>();

        // The rest begins again only after a capture has ended, so the loop starts one about every
        // 240 + 120 = 360 seconds. It ends when a delay reports false.
        while (await tasks.Delay(RestSeconds).Quietly())
            await CaptureAsync(_map, _map.Regions[random.Range(0, _map.Regions.Count)]);

        Vector3 OnGround(Vector2 place) => new(place.X, land.LandAt(place), place.Y);
    }

    private async Task CaptureAsync(NetworkMapData map, GangRegion region)
    {
        var capture = new CaptureGangRegion(region.Id);
        // The entry in CaptureRegions also serves as a lock: a second capture of the same
        // territory stops here.
        if (map.CaptureRegions.IndexOf(capture) >= 0)
            return;

        map.CaptureRegions.Add(capture);
        if (!await tasks.Delay(CaptureSeconds).Quietly())
            return;

        map.CaptureRegions.Remove(capture);
        // The upper bound is excluded, so + 1 lets Gang5 win too. The owner can be drawn as well
        // and then keeps the territory.
        var victor = (EFraction)random.Range((int)EFraction.Gang1, (int)EFraction.Gang5 + 1);
        if (victor == region.Code)
            return;

        // The changed copy goes to the end of the list, so find a territory by its Id, not by its
        // index.
        map.Regions.Remove(region);
        map.Regions.Add(region with { Code = victor });
    }
}
