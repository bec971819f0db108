using System.Numerics;
using Korvane.Content.People.Body;
using Quillon;
using Quillon.Animation;
using Quillon.Maths;

namespace Korvane.Content.People;

public enum Mood : byte { Calm, Glad, Speaking, Laughing, Angry, Hurt }

/// <summary>Moves jaw, lips, lids and brows: a few syllables a second for who speaks, and what they feel.</summary>
/// <param name="time">Seconds since any moment.</param>
public sealed class Expression(Func<double> time, Func<Mood> mood, int seed) : RigConstraint
{
    // Degrees that the bones turn at most.
    private const float JawDown = 10, CornersUp = 5, CornersOut = 6.5f, BrowsUp = 5.5f, LidsDown = 9, Nod = 3.5f;
    private const float Sharpness = 9;

    private static readonly int Head = HumanRig.Bone("Head"), Jaw = HumanRig.Bone("Jaw"), Brows = HumanRig.Bone("Brows");
    private static readonly int Lids = HumanRig.Bone("Eyelids"), LeftLips = HumanRig.Bone("LeftLips"), RightLips = HumanRig.Bone("RightLips");

    private double _last = double.NegativeInfinity;
    private float _words, _open, _smile, _brows;

    protected override bool IsDetail => true;

    protected override void Apply(PosedBody body, Transform origin, float weight)
    {
        var now = time();
        var share = Smooth.Share(Sharpness, (float)Math.Min(now - _last, 10));
        var t = (float)(now % 1000) + seed % 1000;
        _last = now;

        // A face at rest is never quite still.
        var (words, open, smile, brows) = mood() switch
        {
            Mood.Glad => (0, 0.3f, 1, 0.25f),
            Mood.Speaking => (1, 0, 0.35f, 0.25f + 0.55f * MathF.Sin(t * 2.3f) * MathF.Sin(t * 0.9f)),
            Mood.Laughing => (0.25f, 0.7f, 1.1f, 0.4f),
            Mood.Angry => (1, 0.2f, -0.8f, -1),
            Mood.Hurt => (0, 0.55f, -1, 0.9f),
            _ => (0f, 0f, 0.3f + 0.25f * MathF.Sin(t * 0.31f), 0.3f * MathF.Sin(t * 0.47f)),
        };
        (_words, _open) = (float.Lerp(_words, words, share), float.Lerp(_open, open, share));
        (_smile, _brows) = (float.Lerp(_smile, smile, share), float.Lerp(_brows, brows, share));

        // Two rhythms that never meet sound like words, with pauses between them.
        var syllable = Math.Max(0, MathF.Sin(t * 17) * 0.5f + MathF.Sin(t * 11.3f) * 0.4f + 0.15f) * Math.Clamp(MathF.Sin(t * 1.9f) * 4 + 3.4f, 0, 1);
        // Who speaks nods to the words, and who smiles or frowns does it with the eyes too.
        var head = body.RotationOf(Head);
        if (_words > 0.05f)
        {
            var (nod, tilt) = (MathF.Sin(t * 5.1f) * MathF.Sin(t * 1.9f), MathF.Sin(t * 1.3f));
            body.Rotate(Head, head *= Rotations.FromEuler(new Vector3(nod, 0, tilt) * (Nod * _words * weight)));
        }

        body.Rotate(Lids, body.RotationOf(Lids) * Rotations.FromEuler((0.7f + MathF.Abs(_smile)) * LidsDown * weight * Openness(body), 0, 0));
        body.Rotate(Jaw, head * Rotations.FromEuler(Math.Min(_open + syllable * _words * 0.85f, 1) * JawDown * weight, 0, 0));
        // A smile is wide and a little lopsided; words round the lips and spread them in turn.
        var (up, wide) = (_smile * CornersUp * weight, (Math.Max(_smile, -0.3f * _smile) + _words * 0.45f * MathF.Sin(t * 7.7f)) * CornersOut * weight);
        var lopsided = (seed % 5 - 2) * 0.1f;
        body.Rotate(LeftLips, head * Rotations.FromEuler(-up * (1 + lopsided), -wide, 0));
        body.Rotate(RightLips, head * Rotations.FromEuler(-up * (1 - lopsided), wide, 0));
        body.Rotate(Brows, head * Rotations.FromEuler(-_brows * BrowsUp * weight, 0, 0));
    }

    /// <summary>Lids that are closed can't go further.</summary>
    private static float Openness(PosedBody body) => Math.Clamp(1 - MathF.Abs(body.Local.Rotations[Lids].X) * 2, 0, 1);
}
