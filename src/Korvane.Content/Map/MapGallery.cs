/*
 * Builds the big map for the gallery without a running game. Build fills a MapView with the
 * painted city, the names and a marker for each place, then opens it at the town hall. MarkPlaces
 * makes new game objects at each call, so calling it twice gives two sets of markers.
 */
using System.Numerics;
using Korvane.Content.City;
using Korvane.Content.City.Maps;
using Korvane.Content.Interface.Gallery;
using Korvane.Content.Traffic;
using Korvane.Game.UI.Map.MapMarkerTarget;
using Korvane.Game.UI.Map.MapViews;
using Korvane.Plan;
using Quillon;
using Quillon.Interface;
using Place = Korvane.Plan.Place;

namespace Korvane.Content.Map;

/// <summary>The big map with all places, as on the first day.</summary>
internal static class MapGallery
{
    public static Canvas Build() => HudScreens.Show(HudScreens.Fill(new MapView(), static view =>
    {
        // The callback is synchronous, so this blocks the thread until the plan is there.
        var plan = SharedCity.GetPlanAsync().Result;
        view.Map.SetGround(MapPainter.Overview(plan, 2048), Terrain.Origin + new Vector2(Terrain.Size / 2), Terrain.Size, isFar: true);
        view.Map.Signs.SetNames(MapNames.All);
        view.Map.Signs.Targets = MarkPlaces(view.Host);
        view.FillDescriptions();
        view.Open(Places.Named("townhall_1").Position);
        view.Follow(0);
    }));

    public static IReadOnlyList<IMapTarget> MarkPlaces(Host host) => [.. Places.All.Select(place => Mark(place, host))];

    private static IMapTarget Mark(Place place, Host host)
    {
        var (kind, marked) = (MapMarks.SignOf(place), new GameObject(place.Id));
        // The plan is flat and its Y becomes Z in the world: (120, -40) ends up at (120, 0, -40).
        marked.Transform.Position = new(place.Position.X, 0, place.Position.Y);
        var target = marked.Add<MarkerTarget>();
        target.Initialize(place.Id, kind, host.Texts.Get(kind.LocalizationDescriptionKey));
        return target;
    }
}
