using System.Numerics;
using Quillon;
using Quillon.Rendering;

namespace Korvane.Content.City;

/// <summary>Insects that are no more than specks.</summary>
internal sealed class Swarm(ParticleStyle style, Vector3 middle) : Component
{
    protected override void OnCreated()
    {
        Transform.Position = middle;
        Object.Add(new ParticleSystem { Style = style });
    }
}
