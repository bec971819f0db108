/*
 * Compares what is laid on sloping land with the land itself, at many probes. Stairs must cover
 * the paving below them, and the folds of a kerb must follow each bend of the ground. Both tests
 * read heights from the same terrain; the second takes the folds from a carpet.
 */
using System.Numerics;
using Korvane.Content.City;
using Korvane.Plan;

namespace Korvane.Content.Tests.City;

public sealed class SlopeTests(BuiltCity city) : IClassFixture<BuiltCity>
{
    private readonly Terrain _land = city.Plan.Terrain;

    [Fact]
    public void No_paving_shows_through_painted_steps()
    {
        const float Slight = 0.01f, Clear = 0.05f; // metres; a ridge of the land may run between two probes
        var above = city.Plan.Props.SelectMany(static block => block).Where(static prop => prop.Kind == PropKind.Stairs).SelectMany(PavingAboveSteps).ToList();

        // Guards the two checks below: with hardly any steps they would mean little.
        Assert.InRange(above.Count, 5_000, 50_000);
        Assert.True(above.Max() < Clear, $"{above.Max()} m");
        // One step in a hundred may be pierced by more than 1 cm, so 10,000 steps allow 100, but
        // none by 5 cm.
        Assert.InRange(above.Count(static metres => metres > Slight), 0, above.Count / 100);
    }

    [Fact]
    public void A_kerb_bends_wherever_the_pavement_does()
    {
        const float Seam = 0.002f; // metres
        var carpet = new Carpet(Pen.Dry(), _land);
        foreach (var block in city.Plan.Streets.Blocks.Where(static block => block.District.Name is "Patchwork" or "Strand"))
        {
            for (var side = 0; side < block.Outline.Length; side++)
            {
                var (from, to) = (block.Outline[side], block.Outline[(side + 1) % block.Outline.Length]);
                var folds = carpet.FoldsAlong(from, to);
                // Folds are shares of the side, so the first must be its start and the last its
                // end, or part of the kerb would go unchecked.
                Assert.Equal((0, 1), (folds[0], folds[^1]));
                for (var i = 1; i < folds.Count; i++)
                {
                    var (a, b) = (Vector2.Lerp(from, to, folds[i - 1]), Vector2.Lerp(from, to, folds[i]));
                    // Between two folds the land has to be straight: its height in the middle must
                    // be the mean of the heights at the ends, within 2 mm.
                    Assert.Equal(_land.LandAt((a + b) / 2), (_land.LandAt(a) + _land.LandAt(b)) / 2, Seam);
                }
            }
        }
    }

    /// <summary>
    /// Gives one number for each step: how far the highest probed paving rises above its top. It is
    /// negative where the step covers the paving.
    /// </summary>
    private IEnumerable<float> PavingAboveSteps(Prop stairs)
    {
        var right = -Polygon.LeftOf(stairs.Facing);
        foreach (var (from, to, top) in Flight.StepsOf(stairs.Length, (x, z) => At(x, z) + Flight.Riser))
        {
            var highest = float.NegativeInfinity;
            for (var z = from; z < to; z += 0.1f)
            {
                for (var x = -Flight.Width / 2; x <= Flight.Width / 2; x += 0.17f)
                    highest = Math.Max(highest, At(x, z) - top);
            }

            yield return highest;
        }

        // Coordinates of the stairs themselves: z runs the way they face and x to their right,
        // from the place of the prop.
        float At(float x, float z) => _land.LandAt(stairs.Place + stairs.Facing * z + right * x);
    }
}
