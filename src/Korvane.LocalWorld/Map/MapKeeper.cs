using System.Numerics;
using Korvane.Content.Fishing;
using Korvane.Content.Map;
using Korvane.Game.Core.MapData;
using Korvane.Game.Infrastructure.Network;
using Korvane.LocalWorld.Infrastructure.City;
using Korvane.Plan;
using Quillon.Network;
using Quillon.Scopes;
using Quillon.Tasks;

namespace Korvane.LocalWorld.Map;

/// <summary>Puts the places of the city on the map.</summary>
public sealed class MapKeeper(NetworkServer server, CitySurvey city, FrameTasks tasks) : IScopeStart
{
    private readonly TaskCompletionSource<NetworkMapData> _map = new();

    /// <summary>For whoever has more to show on everybody's map. It comes when the plan of the city has been read.</summary>
    public Task<NetworkMapData> Map => _map.Task;

    public void OnScopeStart() => tasks.Detach(SpawnAsync());

    private async Task SpawnAsync()
    {
        var land = (await city.GetPlanAsync()).Terrain;
        _map.SetResult(server.Spawn((uint)NetworkedKind.NumberOf<NetworkMapData>(), built =>
        {
            built.Visibility = NetworkVisibility.Shown;
            var map = built.Object.Get<NetworkMapData>();
            foreach (var place in Places.All)
            {
                var point = FishingTable.SpotOf(place) ?? new(place.Position.X, land.LandAt(place.Position), place.Position.Y);
                map.MapPoints.Add(new(place.Id, point, MapMarks.SignOf(place).ID, null));
            }
        }).Object.Get<NetworkMapData>());
    }
}
