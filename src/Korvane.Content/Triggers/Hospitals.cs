using System.Numerics;
using Korvane.Content.City;
using Korvane.Game.Core.Data;
using Korvane.Game.Core.Player.Actions.Death;
using Korvane.Plan;
using Quillon.Maths;

namespace Korvane.Content.Triggers;

/// <summary>Where people wake up who didn't get up by themselves.</summary>
public static class Hospitals
{
    /// <summary>Dollars.</summary>
    public const int Bill = 250, AmbulanceBill = 400;

    public static DeathConfig Config { get; } = new()
    {
        HospitalPositions =
        [
            .. Places.All.Where(static place => place.Kind == "hospital")
                .Select(static place => new PointData(new Vector3(place.Position.X, 0, place.Position.Y), Rotations.FromEuler(0, YawAt(place), 0))),
        ],
    };

    /// <summary>The first thing they see is the sign before the beds in the open air, where there are some.</summary>
    private static float YawAt(Place hospital) => Sights.All.FirstOrDefault(static sight => sight.Name == "Fresh-Air Ward") is { } sign
        && Vector2.Distance(sign.Place, hospital.Position) < 40 && sign.Place - hospital.Position is var way ? float.RadiansToDegrees(MathF.Atan2(way.X, way.Y)) : 0;
}
