/*
 * Stands in for the world around a camera with simple shapes that are computed instead of loaded.
 * Sweep tells how far a ball can go from a point along a direction before something stops it, and
 * gives back the full distance if nothing does. Shapes that also have water, a prop or a house to
 * enter implement those members too; the others rely on the interface's defaults.
 */
using System.Numerics;

namespace Quillon.Rendering.Tests;

/// <summary>What stands about a camera.</summary>
internal static class CameraObstacles
{
    public sealed class Trunk : ICameraObstacles
    {
        public bool Hides { get; set; } = true;
        public float Sweep(Vector3 from, Vector3 direction, float distance, float radius, GameObject? target) => distance;

        /// <summary>
        /// The place is zero when nothing hides, but the radius is 0.7 either way, so the result
        /// has to be checked first.
        /// </summary>
        public bool FindProp(Vector3 eye, Vector3 target, out Vector2 place, out float radius)
        {
            (place, radius) = (Hides ? new(1, 2) : default, 0.7f);
            return Hides;
        }
    }

    /// <summary>Like in the city, a ball that touches it can't be drawn along it.</summary>
    public sealed class WallOnTheRight(float away = 0.4f) : ICameraObstacles
    {
        public float Sweep(Vector3 from, Vector3 direction, float distance, float radius, GameObject? target)
        {
            const float Touch = 0.001f;
            // The gap between the ball's surface and the wall at x = away.
            var free = away - radius - from.X;
            // Towards the wall the gap is divided by the slope: 0.2 free at a direction.X of 0.5
            // allows 0.4. A ball that already touches gets 0 unless it moves away from the wall;
            // any other way is free.
            return direction.X > 0.01f ? Math.Clamp(free / direction.X, 0, distance) : free < Touch && direction.X > -Touch ? 0 : distance;
        }
    }

    /// <summary>Walls at +x and at -z, and a roof.</summary>
    public sealed class Room(Vector3 size) : ICameraObstacles
    {
        /// <summary>
        /// Negative infinity puts every place above the water unless a test sets a level.
        /// </summary>
        public float Water { get; init; } = float.NegativeInfinity;
        public float WaterLevelAt(Vector3 place) => Water;

        /// <summary>
        /// The wall at -z is mirrored by turning the signs of z, so that one formula serves all
        /// three sides and the nearest wins.
        /// </summary>
        public float Sweep(Vector3 from, Vector3 direction, float distance, float radius, GameObject? target) => Math.Min(
            Math.Min(Free(from.X, direction.X, size.X), Free(-from.Z, -direction.Z, size.Z)), Math.Min(Free(from.Y, direction.Y, size.Y), distance));

        /// <summary>
        /// Stops the centre 0.2 before the wall: from 1 towards a wall at 3 with a direction of 0.5
        /// gives 1.8 / 0.5 = 3.6. A side it doesn't head for gives MaxValue and so never wins.
        /// </summary>
        private static float Free(float from, float direction, float wall) => direction > 1e-4f ? Math.Max(wall - Radius - from, 0) / direction : float.MaxValue;

        private const float Radius = 0.2f;
    }

    /// <summary>A wall at -z with much room behind it.</summary>
    public sealed class HouseFront(float away, float deep = 9) : ICameraObstacles
    {
        public float Sweep(Vector3 from, Vector3 direction, float distance, float radius, GameObject? target) =>
            direction.Z < -1e-4f ? Math.Clamp((away - radius + from.Z) / -direction.Z, 0, distance) : distance;

        public float SweepIntoHouse(Vector3 from, Vector3 direction, float distance, float radius, GameObject? target, float leastFacing, out Plane front)
        {
            // Normal +z and offset away describe the plane z = -away, the same wall that stops
            // Sweep.
            front = new(Vector3.UnitZ, away);
            // Looking at the front squarely enough leads up to deep into the house; a flatter look
            // gets nowhere.
            return -direction.Z >= leastFacing ? Math.Min(distance, deep) : 0;
        }
    }

    public sealed class Road : ICameraObstacles
    {
        /// <summary>
        /// The ground is y = 0. The ball has to start above it, as the result isn't held at 0.
        /// </summary>
        public float Sweep(Vector3 from, Vector3 direction, float distance, float radius, GameObject? target) =>
            direction.Y < 0 ? Math.Min(distance, (from.Y - radius) / -direction.Y) : distance;
    }

    /// <summary>It reaches over the street from z = -1.3 to 1.3, and like in the city a ball doesn't feel what it starts in.</summary>
    public sealed class Arch : ICameraObstacles
    {
        /// <summary>
        /// The box is grown by the radius, so testing the ball's centre is enough; along x it has
        /// no end.
        /// </summary>
        public bool Holds(Vector3 place, float radius) => MathF.Abs(place.Z) < 1.3f + radius && place.Y > 4.7f - radius && place.Y < 9.6f + radius;

        public float Sweep(Vector3 from, Vector3 direction, float distance, float radius, GameObject? target)
        {
            if (Holds(from, radius))
                return distance;
            // Feels its way in steps of 0.02 and returns the last free one, so the result can be
            // up to a step short of the arch.
            for (var way = 0f; way < distance; way += 0.02f)
            {
                if (Holds(from + direction * way, radius))
                    return Math.Max(way - 0.02f, 0);
            }

            return distance;
        }
    }

    public sealed class Sea : ICameraObstacles
    {
        public float Sweep(Vector3 from, Vector3 direction, float distance, float radius, GameObject? target) => distance;
        public float WaterLevelAt(Vector3 place) => 0;
    }

    public sealed class Pit : ICameraObstacles
    {
        /// <summary>
        /// Only steep ways, up or down, are open; any other ends after 0.1.
        /// </summary>
        public float Sweep(Vector3 from, Vector3 direction, float distance, float radius, GameObject? target) => MathF.Abs(direction.Y) > 0.7f ? distance : 0.1f;
    }

    public sealed class Walls : ICameraObstacles
    {
        /// <summary>
        /// The same limit in all directions, which a test can change between two sweeps.
        /// </summary>
        public float Free { get; set; } = 100;
        public float Sweep(Vector3 from, Vector3 direction, float distance, float radius, GameObject? target) => Math.Min(Free, distance);
    }
}
