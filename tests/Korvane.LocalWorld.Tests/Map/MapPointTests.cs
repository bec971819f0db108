/*
 * Checks what a client's map holds after entering: a point for each place, a region for each
 * territory, and a capture that appears and goes away again. All of it is read from the client's
 * own NetworkMapData, so the test first waits for that to arrive.
 */
using Korvane.Content.Fishing;
using Korvane.Content.Map;
using Korvane.Game.Core.MapData;
using Korvane.Plan;

namespace Korvane.LocalWorld.Tests.Map;

public sealed class MapPointTests : IDisposable
{
    private readonly TestCity _city = new();

    public void Dispose() => _city.Dispose();

    [Fact]
    public void Everybody_gets_all_places_and_sees_a_territory_being_fought_for()
    {
        var client = _city.Enter(1).Client;
        _city.RunUntil(() => client.Host.Scenes.Find<NetworkMapData>() is not null);
        var map = client.Host.Scenes.Find<NetworkMapData>()!;
        Assert.Equal((Places.All.Count, Territories.All.Count), (map.MapPoints.Count, map.Regions.Count));
        Assert.All(map.MapPoints, static point => Assert.NotNull(MapMarks.Config.GetConfig(point.MarkerTypeId)));
        // Assert.Subset takes the larger set first: each fishing zone's position must equal that
        // of some map point exactly.
        Assert.Subset(map.MapPoints.Select(static point => point.Position).ToHashSet(), FishingTable.Config.ZoneData.Select(static data => data.Zone.Triggers[1].Point.Position).ToHashSet());

        _city.Say("capture 3");
        _city.RunUntil(() => map.CaptureRegions.Count == 1 && map.CaptureRegions[0].Id == 3);
        // The capture has to end by itself, hence the long wait.
        _city.RunUntil(() => map.CaptureRegions.Count == 0, seconds: 130);
        Assert.Equal([1u, 2u, 3u, 4u, 5u, 6u], map.Regions.Select(static region => region.Id).Order());
    }
}
