using System.Numerics;
using Korvane.Content.People.Shaping;
using Quillon;
using Quillon.Rendering;

namespace Korvane.Content.People.Body;

/// <summary>
/// What shows between the lips: a line while they are closed, which the jaw pulls open into teeth and the dark behind them.
/// </summary>
internal static class MouthMesh
{
    private const float HalfLine = 0.0007f, Furrow = 0.0016f, TeethShare = 0.5f;
    private const float Rise = 0.0016f; // what the jaw pulls down stands out this much more, or the lip that it stretches shows through
    private const float Shadow = 4; // times as high as the line: from a few steps away the line alone is thinner than a pixel and falls into dots

    private static readonly Color Dark = new(0.30f, 0.11f, 0.11f), Teeth = new(0.96f, 0.94f, 0.90f);

    public static void AddTo(ShapeMesh mesh, HeadForm form, Vector3 face, Color lips)
    {
        var shape = form.Shape;
        // Skin stretches from lip to lip: the lower one begins before its edge has gone all the way.
        AddStrip(1, [(0.5f - Shadow / 2, 0, lips), (0, 0, Dark), (1, 0.64f, Dark), (2, 0.72f, lips), (0.5f + Shadow / 2, 1, lips)], BodySlot.Skin, 0.0006f, Rise);
        // Neither high nor deep while the mouth is closed, or whoever looks down at it sees white dots.
        AddStrip(0.8f, [(0.3f, 0.04f, Teeth), (0.3f, TeethShare, Teeth)], BodySlot.Eyes, 0.0011f + TeethShare * Rise, 0.00001f);

        // Each row lies at a share of the closed line, and follows the lower lip by another.
        void AddStrip(float width, (float Share, float Pull, Color Color)[] rows, int slot, float ahead, float rise)
        {
            var pulls = new Dictionary<Vector3, float>();
            mesh.Add(new Sheet
            {
                Point = (u, v) =>
                {
                    var row = RowAt(v);
                    var place = (u * 2 - 1) * width;
                    var x = place * (shape.MouthWidth + 0.0012f);
                    // The line dips in the middle and rises at the corners: a faint smile.
                    var y = shape.MouthHeight + shape.Smile * MathF.Pow(MathF.Min(MathF.Abs(place), 1), 1.6f)
                        - 0.0004f * MathF.Cos(place * 4);
                    // Not in the furrow but level with its rims, or the skin that the jaw stretches would cut into it.
                    var rim = Math.Max(form.OnFace(x, y + Furrow).Z, form.OnFace(x, y - Furrow).Z);
                    y += (1 - 2 * row.Share) * HalfLine * MathF.Sqrt(1 - place * place * 0.96f);
                    var point = new Vector3(x, y, Math.Max(rim, form.OnFace(x, y).Z) + ahead + row.Pull * rise);
                    pulls[face + point] = row.Pull * Math.Min(1, 3 * (1 - MathF.Abs(u * 2 - 1)) + 0.15f);
                    return face + point;
                },
                Normal = static _ => Vector3.UnitZ,
                Columns = 16,
                Rows = rows.Length - 1,
                Paint = (_, v) => RowAt(v).Color,
                Weights = p => Pulled(shape, p - face, pulls[p]),
                Slot = slot,
            });

            (float Share, float Pull, Color Color) RowAt(float v) => rows[(int)MathF.Round(v * (rows.Length - 1))];
        }
    }

    private static BoneWeight Pulled(FaceShape shape, Vector3 p, float pull)
    {
        var lower = FaceSkin.Weights(shape, p, isBelowLips: true)!.Value;
        var jaw = (byte)(lower.Weight1 * pull);
        return lower with { Weight0 = (byte)(lower.Weight0 + lower.Weight1 - jaw), Weight1 = jaw };
    }
}
