/*
 * Draws people from the front onto a grid in plain code and compares what each cell shows, so no
 * graphics device is needed. Seen flattens the triangles of one level and keeps the frontmost part
 * and slot for each cell. The tests pick the parts from PersonMeshes and tell them apart by their
 * position in the array, so the order of parts matters.
 */
using System.Numerics;
using Korvane.Content.People;
using Korvane.Content.People.Body;
using Korvane.Content.People.Hair;
using Korvane.Content.Storage;
using Quillon.Rendering;

namespace Korvane.Content.Tests.People;

public sealed class PersonLevelTests
{
    /// <summary>From a distance people keep their feet, lips and brows, and no skin or lining shows through their clothes.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void From_afar_people_look_like_themselves(bool isWoman)
    {
        var look = new PersonLook { IsWoman = isWoman, Clothes = [Worn.Of("shirt_tee"), Worn.Of(isWoman ? "trousers_skirt" : "trousers_shorts"), Worn.Of("shoes_sneakers")] };
        // The outer index is the part and the inner one the level of detail.
        Mesh[][] parts = [.. PersonMeshes.PartsOf(look).Select(static part => part.Order(Stock.None))];
        // Fineness is cells per metre: 200 makes cells of 5 mm for the whole body, 1000 cells of 1
        // mm for the head.
        var (whole, head) = (Seen(parts, 0, 200), Seen(parts[..1], 0, 1000));
        Compare(head, Seen(parts[..1], 1, 1000), 0.0032f);
        Compare(whole, Seen(parts, 1, 200), 0.015f);
        Compare(whole, Seen(parts, 2, 200), 0.035f);
        Compare(whole, Seen(parts, 3, 200), 0.1f);

        static void Compare(Dictionary<(int, int), (int Part, int Slot, float)> near, Dictionary<(int, int), (int Part, int Slot, float)> far, float most)
        {
            // Compares part and slot but not depth, over the cells that the near level covers.
            // With 10,000 such cells and a limit of 0.015, fewer than 150 may differ.
            var other = near.Count(cell => far.GetValueOrDefault(cell.Key) is var seen && (seen.Part, seen.Slot) != (cell.Value.Part, cell.Value.Slot));
            Assert.True(other < near.Count * most, $"{other} of {near.Count} places show something else");
        }
    }

    [Fact]
    public void No_scalp_shines_through_the_shortest_hair()
    {
        var look = new PersonLook { Hair = HairStyle.Buzz, Clothes = [Worn.Of("shirt_tee")] };
        Mesh[][] parts = [.. PersonMeshes.PartsOf(look).Where(static part => part.Name.StartsWith("Head") || part.Name.StartsWith("Buzz")).Select(static part => part.Order(Stock.None))];
        var forehead = Figure.Man.Joints.Face.Y + 0.09f;

        // With a part missing, the check below could pass without testing hair against scalp.
        Assert.Equal(2, parts.Length);
        for (var level = 0; level < 3; level++)
            Assert.DoesNotContain(Seen(parts, level, 1000), cell => cell.Key.Y > forehead * 1000 && cell.Value.Part == 0);
    }

    /// <summary>What somebody sees who stands before them.</summary>
    private static Dictionary<(int X, int Y), (int Part, int Slot, float Depth)> Seen(Mesh[][] parts, int level, float fineness)
    {
        var seen = new Dictionary<(int, int), (int, int, float Depth)>();
        foreach (var (number, levels) in parts.Index())
        {
            var mesh = levels[level];
            foreach (var piece in mesh.Parts)
            {
                for (var i = piece.FirstIndex; i < piece.FirstIndex + piece.IndexCount; i += 3)
                {
                    var (a, b, c) = (Corner(i), Corner(i + 1), Corner(i + 2));
                    // Twice the signed area as seen from the front. It is positive for corners
                    // that run counter-clockwise, and skipping zero also keeps the divisions below
                    // valid.
                    var area = Cross(b - a, c - a);
                    if (area <= 0)
                        continue; // turned away
                    var (low, high) = (Vector3.Min(a, Vector3.Min(b, c)), Vector3.Max(a, Vector3.Max(b, c)));
                    // Starts at the first whole cell within the triangle's box: from 2.3 to 4.6 it
                    // visits 3 and 4.
                    for (var x = (int)MathF.Ceiling(low.X); x <= high.X; x++)
                    {
                        for (var y = (int)MathF.Ceiling(low.Y); y <= high.Y; y++)
                        {
                            var p = new Vector3(x, y, 0);
                            // The shares of b and c at this point, which lies inside if neither is
                            // negative and their sum is at most 1. For a (0,0), b (4,0), c (0,4)
                            // and the point (1,1) both are 4 / 16 = 0.25.
                            var (toB, toC) = (Cross(p - a, c - a) / area, Cross(b - a, p - a) / area);
                            // Z grows towards the viewer, so the greater depth wins the cell.
                            var depth = a.Z + toB * (b.Z - a.Z) + toC * (c.Z - a.Z);
                            if (toB >= 0 && toC >= 0 && toB + toC <= 1 && (!seen.TryGetValue((x, y), out var before) || before.Depth < depth))
                                seen[(x, y)] = (number, piece.Slot, depth);
                        }
                    }
                }
            }

            Vector3 Corner(int index) => mesh.Vertices[mesh.Indices[index]].Position * fineness;
        }

        return seen;

        static float Cross(Vector3 a, Vector3 b) => a.X * b.Y - a.Y * b.X;
    }
}
