using Quillon.Rendering;

namespace Korvane.Game.Core.Vehicle.CarPhysics;

/// <summary>What a wheel throws up: one system for each look of the ground, of which one at most emits.</summary>
public sealed class WheelParticles
{
    private readonly ParticleSystem[] _systems;

    public WheelParticles(ParticleSystem[] systems)
    {
        _systems = systems;
        foreach (var system in systems)
            system.Stop();
    }

    /// <summary>What flies already goes on until it has faded.</summary>
    public void TurnParticles(bool disableAll, int index)
    {
        for (var i = 0; i < _systems.Length; i++)
        {
            if (disableAll || i != index)
                _systems[i].StopEmission(withChildren: false);
            else if (!_systems[i].IsEmitting)
                _systems[i].Play(withChildren: false);
        }
    }

    public void SetParticlesPosition(int groundIndex, Vector3 position)
    {
        if (groundIndex < _systems.Length)
            _systems[groundIndex].Transform.SetPose(position, Quaternion.Identity);
    }
}
