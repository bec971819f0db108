using System.Numerics;
using Korvane.Content.City;
using Korvane.LocalWorld.City;
using Korvane.LocalWorld.Players;
using Quillon.Maths;

namespace Korvane.LocalWorld.Vehicles;

/// <summary>Finds room for a vehicle that somebody wants to have beside them.</summary>
public sealed class Roadside(CitySurvey city)
{
    private const float Aside = 3, Ahead = 6, Above = 0.3f, NearStreet = 15; // metres

    /// <summary>On the street, if there is one; in a square, beside the player.</summary>
    public (Vector3 Position, Quaternion Rotation) FindBeside(WorldPlayer player)
    {
        var plan = city.Plan;
        var lane = city.Lanes.Near(player.Place);
        var place = lane.At(lane.Along(player.Place));
        if (Vector2.Distance(place, player.Place) < Aside)
            place += lane.Direction * Ahead; // not on their feet

        if (Vector2.Distance(place, player.Place) < NearStreet)
            {
            var (position, rotation) = plan.Terrain.PoseAt(place, lane.Direction);
            return (position + Vector3.UnitY * Above, rotation);
        }

        var body = player.Object!.Object.Transform;
        return (player.Position + body.Right * Aside + Vector3.UnitY * Above, Rotations.FromEuler(0, body.Euler.Y, 0));
    }
}
