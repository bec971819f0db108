using System.Numerics;
using Korvane.Content.Traffic;
using Korvane.Game.Core.Data;
using Korvane.LocalWorld.Infrastructure.City;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Vehicles;
using Korvane.LocalWorld.Vehicles.Ownership;
using Quillon.Maths;

namespace Korvane.LocalWorld.PlayerSpawn;

/// <summary>Where they begin who have left the game in a vehicle: it may stand there again, or will a moment after them.</summary>
public sealed class BesideVehicles(Garages garages, Travels travels, CitySurvey city)
{
    private const float Length = 9, Shoulders = 0.4f, Apart = 0.7f, Elbows = 0.5f; // metres

    /// <summary>Null where no vehicle is in the way. They look along it, so that it never hides them from the camera behind them.</summary>
    public PointData? Find(Vector3 place)
    {
        var near = garages.FindNear(place, 2 * Length).Select(static vehicle => new Outline(vehicle.Model, vehicle.Place)).ToArray();
        if (near.FirstOrDefault(vehicle => vehicle.Covers(place, Shoulders)) is not { } car)
            return null;

        var (room, lane) = (new StandingRoom(city.Plan, new(place.X, place.Z), Length), city.Lanes.Near(new(place.X, place.Z)));
        Vector3[] free = [.. car.Around(Apart).Where(IsFree).OrderBy(side => lane.DistanceTo(OnMap(side)) < lane.ToKerb)]; // rather not before the next car
        var stand = free is [var best, ..] ? best + Vector3.UnitY * Travels.AboveKerb : travels.FindStreet(new(place.X, place.Z));
        return new(stand, Rotations.Look(car.Ahead));

        bool IsFree(Vector3 side) => room.IsFree(OnMap(side)) && room.IsFree(OnMap(side + Vector3.Normalize(side - car.Middle) * Elbows))
            && !Array.Exists(near, vehicle => vehicle.Covers(side, Shoulders));
    }

    private static Vector2 OnMap(Vector3 place) => new(place.X, place.Z);

    private sealed class Outline(uint model, PointData place)
    {
        private readonly Vector3 _center = WorldVehicles.ConfigOf(model).LocalBounds.Center, _half = WorldVehicles.ConfigOf(model).LocalBounds.Scale / 2;

        public Vector3 Ahead => Vector3.Transform(Vector3.UnitZ, place.Rotation) with { Y = 0 };
        public Vector3 Middle => ToWorld(0, 0);

        public bool Covers(Vector3 point, float metres)
        {
            var aside = Vector3.Abs(Vector3.Transform(point - place.Position, Quaternion.Inverse(place.Rotation)) - _center);
            return aside.X < _half.X + metres && aside.Y < _half.Y + 1 && aside.Z < _half.Z + metres;
        }

        /// <summary>Beside the doors, the wheels and the rear, those on the driver's side first.</summary>
        public IEnumerable<Vector3> Around(float metres)
        {
            foreach (var along in (float[])[0, -0.7f, 0.7f])
            {
                yield return ToWorld(-_half.X - metres, along * _half.Z);
                yield return ToWorld(_half.X + metres, along * _half.Z);
            }

            yield return ToWorld(0, -_half.Z - metres);
        }

        private Vector3 ToWorld(float aside, float along) => place.Position + Vector3.Transform(new(_center.X + aside, 0, _center.Z + along), place.Rotation);
    }
}
