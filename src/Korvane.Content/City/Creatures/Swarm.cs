/*
 * Shifts one particle system as a whole: each update puts it at the middle plus the offset that
 * Fright works out from the surroundings, then rests for a tenth of a second.
 */
using System.Numerics;
using Quillon;
using Quillon.Rendering;

namespace Korvane.Content.City;

/// <summary>Insects that are no more than specks.</summary>
internal sealed class Swarm(ParticleStyle style, Vector3 middle, Surroundings around) : Component, IUpdate
{
    private const float StepSeconds = 0.1f;

    private readonly Fright _fright = new(around, middle);

    public void Update(float delta)
    {
        _fright.Update(delta);
        Transform.Position = middle + _fright.Way;
        Rest(StepSeconds);
    }

    protected override void OnCreated()
    {
        Transform.Position = middle;
        Object.Add(new ParticleSystem { Style = style });
    }
}
