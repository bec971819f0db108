/*
 * Turns each place of the kind "hospital" into a position for the death config, with the plan's Y
 * as the world's Z and the height left at 0.
 */
using System.Numerics;
using Korvane.Game.Core.Data;
using Korvane.Game.Core.Player.Actions.Death;

namespace Korvane.Content.City;

/// <summary>Where people wake up who didn't get up by themselves.</summary>
public static class Hospitals
{
    public static DeathConfig Config { get; } = new()
    {
        HospitalPositions =
        [
            .. Places.All.Where(static place => place.Kind == "hospital")
                .Select(static place => new PointData(new Vector3(place.Position.X, 0, place.Position.Y), Quaternion.Identity)),
        ],
    };
}
