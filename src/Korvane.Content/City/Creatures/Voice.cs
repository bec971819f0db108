using System.Numerics;
using Korvane.Game.Infrastructure.Audio;
using Quillon;
using Quillon.Maths;

namespace Korvane.Content.City;

/// <summary>Calls now and then.</summary>
/// <param name="sound">Null stays silent.</param>
/// <param name="pause">The most seconds between two calls.</param>
internal sealed class Voice(string? sound, float pause, RandomSource random)
{
    private float _toCall = random.Range(1, pause * 0.6f);

    public void Update(float delta, Host host, Vector3 position)
    {
        if (sound is null || (_toCall -= delta) > 0)
            return;

        _toCall = random.Range(pause / 3, pause);
        host.Audio?.PlayInstanceOnce(sound, position);
    }
}
