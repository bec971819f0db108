/*
 * Plays and stops the particle systems of a muzzle flash as one. The component only passes calls
 * on to its collection, which goes through its systems in turn.
 */
using Quillon.Rendering;

namespace Korvane.Game.Core.Weapon;

/// <summary>Some clouds of particles that belong together.</summary>
public sealed class ParticlesCollection(params ParticleSystem[] particles)
{
    public void Play()
    {
        // Children are left out, so a nested system plays only if it is listed itself.
        foreach (var system in particles)
            system.Restart(withChildren: false);
    }

    public void Stop()
    {
        foreach (var system in particles)
            system.Stop(withChildren: false);
    }
}

/// <summary>Fire and smoke at the muzzle.</summary>
public sealed class WeaponShootVisualEffect : Component
{
    public required ParticlesCollection Particles { get; init; }

    public void Play() => Particles.Play();
    public void Stop() => Particles.Stop();
}
