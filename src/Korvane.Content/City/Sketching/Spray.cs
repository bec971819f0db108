/*
 * Show builds an object that holds a switched-off particle system and a valve, which then turns
 * the particles on and off by the distance from the main camera to Place.
 */
using System.Numerics;
using Quillon;
using Quillon.Rendering;

namespace Korvane.Content.City;

/// <summary>Water or smoke that runs as long as somebody is near enough to see it.</summary>
internal sealed record Spray(ParticleStyle Style, Vector3 Place, Vector3 Direction, float Reach)
{
    public GameObject Show()
    {
        var spray = new GameObject("Spray");
        // These angles turn +Z onto Direction. A positive pitch would tip it down, hence the
        // minus; without the clamp, a Y rounded just past 1 would give NaN.
        var (yaw, pitch) = (MathF.Atan2(Direction.X, Direction.Z), -MathF.Asin(Math.Clamp(Direction.Y, -1, 1)));
        spray.Transform.SetPose(Place, Quaternion.CreateFromYawPitchRoll(yaw, pitch, 0));
        spray.Add(new Valve(this, spray.Add(new ParticleSystem { Style = Style, Enabled = false })));
        return spray;
    }

    private sealed class Valve(Spray spray, ParticleSystem particles) : Component, IUpdate
    {
        private const float SecondsBetweenLooks = 0.25f;

        private RenderWorld? _world; // null until the first frame

        public void Update(float delta)
        {
            _world ??= Host.Get<RenderWorld>();
            // Without a main camera nothing runs.
            particles.Enabled = _world.MainCamera is { } eye && Vector3.Distance(eye.Transform.Position, spray.Place) < spray.Reach;
            Rest(SecondsBetweenLooks);
        }
    }
}
