/*
 * Flies two creatures along one smooth wandering path around a middle, the second a little behind
 * the first. Live advances a shared clock, takes positions from Way and adds the offset by which
 * Fright drives them off. The factories above Live make the winged flip-books through Flier, which
 * differ in measures, colours and beat.
 */
using System.Numerics;
using Quillon;
using Quillon.Maths;
using Quillon.Rendering;

namespace Korvane.Content.City;

/// <summary>Some that chase each other around a place: butterflies over flowers, dragonflies over water, bats around a lamp.</summary>
/// <param name="reach">Metres to each side.</param>
/// <param name="haste">1 is a butterfly's.</param>
internal sealed class Flutter(Flip wings, Vector3 middle, float reach, float haste, Surroundings around, RandomSource random) : Animals
{
    private readonly List<Creature> _pair = [];
    private readonly Fright _fright = new(around, middle);
    /// <summary>
    /// A random start, so that several pairs don't fly in step.
    /// </summary>
    private float _seconds = random.Range(0, 100);

    public static Flip Butterfly(string color) => Flier("butterfly", color, "3A3028", span: 0.12f, depth: 0.055f, body: 0.035f, beats: 6);
    public static Flip Dragonfly() => Flier("dragonfly", "DCECF4", "28A8D8", span: 0.11f, depth: 0.014f, body: 0.11f, beats: 11);
    public static Flip Bat() => Flier("bat", "7A6660", "5A4840", span: 0.27f, depth: 0.085f, body: 0.075f, beats: 5);

    protected override void Live(float delta)
    {
        _fright.Update(delta);
        // Fright makes them hurry: driven off fully, Way is about 3.5 m long and the clock runs
        // about twice as fast.
        _seconds += delta * haste * (1 + _fright.Way.Length() * 0.3f);
        for (var i = 0; i < _pair.Count; i++)
        {
            // The follower is 1.7 s of this clock behind. The point 0.1 s later gives the heading.
            var (now, soon) = (Way(_seconds - i * 1.7f), Way(_seconds - i * 1.7f + 0.1f));
            _pair[i].Show(wings, middle + now * reach + _fright.Way * (1 + i * 0.4f), soon - now, 0.5f * MathF.Sin(_seconds * 1.3f + i));
        }
    }

    protected override void OnCreated() => _pair.AddRange(AddBody(0, wings), AddBody(0.4f, wings));

    /// <param name="span">Metres of one wing; "depth" and "body" are halves of its breadth and of the body's length.</param>
    private static Flip Flier(string name, string wing, string trunk, float span, float depth, float body, float beats) => Flip.Of($"Flying {name}", 6, beats, turn =>
    {
        // The trunk is drawn before Place is set, so it stays still while the wings turn.
        var mesh = new MeshBuilder { Tint = Color.FromHex(trunk) };
        mesh.Ellipsoid(default, new(depth * 0.3f + 0.004f, depth * 0.3f + 0.004f, body), 3, 4);
        // The sign of side mirrors the angle, which beats between -0.5 and 1.1 rad. The darker
        // hind wing changes Tint, so it is set anew for each side.
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
        {
            (mesh.Place, mesh.Tint) = (Matrix4x4.CreateRotationZ(side * (0.3f + 0.8f * MathF.Sin(turn))), Color.FromHex(wing));
            mesh.Ellipsoid(new(side * span * 0.5f, 0, body * 0.45f), new(span * 0.52f, 0.003f, depth * 0.7f), 2, 5);
            mesh.Tint *= 0.8f;
            mesh.Ellipsoid(new(side * span * 0.34f, 0, body * 0.3f - depth), new(span * 0.36f, 0.003f, depth * 0.55f), 2, 5);
        }

        return mesh.ToMesh(name);
    });

    /// <summary>
    /// The weights on X and Z add up to 1, which keeps the path within reach along both axes; up
    /// and down it is 0.16 of that at most. The slow waves roam, the quick ones flutter.
    /// </summary>
    private static Vector3 Way(float t) => new(
        MathF.Sin(t * 0.43f) * 0.88f + MathF.Sin(t * 1.9f) * 0.12f, MathF.Sin(t * 0.9f) * 0.14f + MathF.Sin(t * 7) * 0.02f, MathF.Cos(t * 0.31f) * 0.88f + MathF.Cos(t * 2.3f) * 0.12f);
}
