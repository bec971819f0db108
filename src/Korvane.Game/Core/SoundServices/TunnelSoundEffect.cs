using Korvane.Game.Infrastructure.Audio;
using Quillon.Audio;

namespace Korvane.Game.Core.SoundServices;

/// <summary>
/// A straight tunnel from one mouth to the other. Behind each mouth its sound grows over a few metres, on foot, in a vehicle and
/// backwards.
/// </summary>
public sealed class TunnelSoundEffect(Vector2 from, Vector2 to, float halfWidth, float top) : Component, IUpdate
{
    private const float DistanceThreshold = 3, SecondsBetweenFarLooks = 0.5f;

    private AudioSnapshot? _tunnelAudioSnapshot; // null outside

    public void Update(float delta)
    {
        if (!Host.TryGet<AudioSystem>(out var audio) || Host.Snapshots is not { } snapshots)
            return;

        var depth = DepthAt(audio.Listener.Position);
        if (depth > 0 && _tunnelAudioSnapshot is null)
        {
            _tunnelAudioSnapshot = snapshots.Create(ESnapshot.Tunnel);
            _tunnelAudioSnapshot.Start();
        }

        if (depth <= 0)
            Leave();
        _tunnelAudioSnapshot?.SetIntensity(Math.Min(depth / DistanceThreshold, 1));
        if (depth < -100)
            Rest(SecondsBetweenFarLooks);
    }

    protected override void OnDisabled() => Leave();

    /// <summary>Metres behind the nearer mouth. Below zero outside.</summary>
    public float DepthAt(Vector3 ear)
    {
        var (way, place) = (to - from, new Vector2(ear.X, ear.Z) - from);
        var length = way.Length();
        var along = Vector2.Dot(place, way) / length;
        var aside = MathF.Abs(way.X * place.Y - way.Y * place.X) / length;
        return aside > halfWidth || ear.Y > top ? Math.Min(-1, halfWidth - aside) : Math.Min(along, length - along);
    }

    private void Leave()
    {
        Host.Snapshots?.Release(_tunnelAudioSnapshot);
        _tunnelAudioSnapshot = null;
    }
}
