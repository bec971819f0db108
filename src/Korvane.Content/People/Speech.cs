using Korvane.Content.People.Body;
using Quillon;
using Quillon.Animation;
using Quillon.Maths;

namespace Korvane.Content.People;

/// <summary>Moves the mouth of whoever speaks, a few syllables a second.</summary>
/// <param name="time">Seconds since any moment.</param>
internal sealed class Speech(Func<double> time, Func<bool> speaks, int seed) : RigConstraint
{
    private const float WidestDegrees = 3.6f;

    private static readonly int Head = HumanRig.Bone("Head");
    private static readonly int Jaw = HumanRig.Bone("Jaw");

    private double _last = time();
    private float _loudness;

    protected override void Apply(PosedBody body, Transform origin, float weight)
    {
        var now = time();
        _loudness = Smooth.MoveTowards(_loudness, speaks() ? 1 : 0, (float)(now - _last) * 6);
        _last = now;
        if (_loudness <= 0)
            return;

        // Two rhythms that never meet sound like words, with pauses between them.
        var t = (float)(now % 1000) + seed;
        var open = MathF.Max(0, MathF.Sin(t * 17) * 0.6f + MathF.Sin(t * 11.3f) * 0.5f) * (MathF.Sin(t * 1.9f) > -0.7f ? 1 : 0);
        body.Rotate(Jaw, body.RotationOf(Head) * Rotations.FromEuler(open * WidestDegrees * _loudness * weight, 0, 0));
    }
}
