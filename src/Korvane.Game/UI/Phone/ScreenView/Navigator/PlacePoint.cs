using Korvane.Game.Infrastructure.Localization;
using Korvane.Game.UI.Map.MapMarkerTarget;
using Quillon.Interface;

namespace Korvane.Game.UI.Phone.ScreenView.Navigator;

/// <summary>A kind of place.</summary>
public sealed record Place(string GroupId, string Name, Picture Icon);

/// <param name="Distance">Kilometres with one decimal.</param>
public sealed record PlacePoint(IMapTarget Target, string Name, float Distance);

public enum ESortingType
{
    Name = 0,
    Distance = 1,
}

/// <summary>What can be found from where the player stands.</summary>
public static class PlaceGroups
{
    /// <summary>In the order of the map. Of what there is at every corner, only the nearest counts.</summary>
    public static OrderedDictionary<string, List<PlacePoint>> Create(IEnumerable<IMapTarget> targets, Vector3 from)
    {
        var groups = new OrderedDictionary<string, List<PlacePoint>>();
        foreach (var group in targets.GroupBy(static target => target.GroupId))
        {
            var members = group.First().IsStackableInNavigatorByDistance ? [group.MinBy(target => MetresTo(target, from))!] : group.ToArray();
            groups.Add(group.Key,
                [.. members.Select((target, index) => new PlacePoint(target, $"{target.Description} №{index + 1}", Round(MetresTo(target, from) / 1000)))]);
        }

        return groups;
    }

    /// <summary>Such as "0.3 km".</summary>
    public static string GetLocalizedDistance(this PlacePoint point, ILocalizationController texts) =>
        $"{point.Distance.ToString(texts.GetCurrentCultureInfo())}\u00A0{texts.GetFormattedLocalizedString("_phoneKilometres")}";

    private static float MetresTo(IMapTarget target, Vector3 from) =>
        Round(Vector2.Distance(new(target.Position.X, target.Position.Z), new(from.X, from.Z)));

    private static float Round(float value) => MathF.Round(value, 1, MidpointRounding.AwayFromZero);
}
