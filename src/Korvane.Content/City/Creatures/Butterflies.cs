/*
 * Flies two butterflies on one wandering path around a bed of flowers. Wings builds the beating
 * shape that both are drawn with. OnCreated makes the two bodies, and Update moves a single clock
 * on and works out both positions from it, so nothing else changes between frames.
 */
using System.Numerics;
using Quillon;
using Quillon.Maths;
using Quillon.Rendering;

namespace Korvane.Content.City;

/// <summary>Two that chase each other over some flowers.</summary>
internal sealed class Butterflies(Flip wings, Vector3 flowers, RandomSource random) : Component, IUpdate
{
    private readonly List<Creature> _pair = [];
    private float _seconds = random.Range(0, 100);

    public static Flip Wings(string color) => Flip.Of("Butterfly", 6, 6, turn =>
    {
        var mesh = new MeshBuilder { Tint = Color.FromHex(color) };
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
        {
            // Mirrored by side, so both wings rise together; the angle swings from -0.3 to 1.3
            // radians.
            mesh.Place = Matrix4x4.CreateRotationZ(side * (0.5f + 0.8f * MathF.Sin(turn)));
            mesh.Ellipsoid(new(side * 0.04f, 0, 0.018f), new(0.042f, 0.003f, 0.03f), 2, 5);
            mesh.Ellipsoid(new(side * 0.028f, 0, -0.025f), new(0.028f, 0.003f, 0.024f), 2, 5);
        }

        return mesh.ToMesh("Butterfly");
    });

    public void Update(float delta)
    {
        _seconds += delta;
        // The second is shown where the first was 0.7 seconds ago, which makes the chase. The
        // heading is the step to the place 0.1 seconds on; Show needs no unit length.
        for (var i = 0; i < _pair.Count; i++)
            _pair[i].Show(wings, flowers + Way(_seconds - i * 0.7f), Way(_seconds - i * 0.7f + 0.1f) - Way(_seconds - i * 0.7f));
    }

    protected override void OnCreated() => _pair.AddRange(new Creature(Object, 0, wings), new Creature(Object, 0.4f, wings));

    /// <summary>
    /// Strays at most 2.5 sideways on either axis and stays 0.7 to 1.5 above the flowers.
    /// </summary>
    private static Vector3 Way(float t) => new(MathF.Sin(t * 0.43f) * 2.2f + MathF.Sin(t * 1.9f) * 0.3f, 1.1f + MathF.Sin(t * 0.9f) * 0.35f + MathF.Sin(t * 7) * 0.05f, MathF.Cos(t * 0.31f) * 2.2f + MathF.Cos(t * 2.3f) * 0.3f);
}
