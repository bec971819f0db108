using System.Numerics;
using Quillon.Maths;

namespace Quillon.Audio;

/// <summary>Whether something solid stands between two points.</summary>
public delegate bool WallTest(Vector3 from, Vector3 to);

/// <summary>How much of one sound the walls take away. What comes around a house is softer and has lost its highs.</summary>
internal struct Muffling
{
    private const float SecondsBetweenLooks = 0.2f, FadeSeconds = 0.35f;
    private const float Near = 6;                  // metres; nothing this close is muffled, such as the own car
    private const float Far = 25;                  // metres; from here on the looks get rarer
    private const float Above = 1.2f, Aside = 0.8f; // metres: neither a kerb nor a lamp post is a wall
    private const float GainBehind = 0.5f, CutoffBehind = 1_100;

    private float _share;
    private float _nextLook;
    private bool _isBehind;
    private bool _hasLooked;

    public readonly float Gain => float.Lerp(1, GainBehind, _share);
    public readonly float Cutoff => LowPass.OpenCutoff * MathF.Pow(CutoffBehind / LowPass.OpenCutoff, _share);

    public void Update(float delta, Vector3 ears, Vector3 source, WallTest isBlocked)
    {
        _nextLook -= delta;
        if (_nextLook <= 0)
        {
            _nextLook = SecondsBetweenLooks * Math.Max(Vector3.Distance(ears, source) / Far, 1);
            var top = source + Vector3.UnitY * Above;
            var across = Vector3.Cross(source - ears, Vector3.UnitY);
            var aside = across == Vector3.Zero ? across : Vector3.Normalize(across) * Aside;
            _isBehind = Vector3.Distance(ears, source) > Near && isBlocked(ears + aside, top + aside) && isBlocked(ears - aside, top - aside);
        }

        _share = Smooth.MoveTowards(_share, _isBehind ? 1 : 0, _hasLooked ? delta / FadeSeconds : 1);
        _hasLooked = true;
    }
}
