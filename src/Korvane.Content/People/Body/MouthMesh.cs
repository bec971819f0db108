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
    private const float HalfLine = 0.0008f, TeethShare = 0.42f;

    private static readonly Color Dark = new(0.30f, 0.11f, 0.11f), Teeth = new(0.96f, 0.94f, 0.90f);

    public static void AddTo(ShapeMesh mesh, HeadForm form, Vector3 face)
    {
        var shape = form.Shape;
        AddStrip(1, 0, 0, 1, 1, Dark, BodySlot.Skin, 0.0010f);
        // No higher than a hair while the mouth is closed.
        AddStrip(0.72f, 0.02f, 0.06f, 0.04f, TeethShare, Teeth, BodySlot.Eyes, 0.0016f);

        // Each edge lies at a share of the closed line, and follows the lower lip by another.
        void AddStrip(float width, float top, float topPull, float bottom, float bottomPull, Color color, int slot, float ahead)
        {
            var pulls = new Dictionary<Vector3, float>();
            mesh.Add(new Sheet
            {
                Point = (u, v) =>
                {
                    var place = (u * 2 - 1) * width;
                    var x = place * (shape.MouthWidth + 0.0012f);
                    // The line dips in the middle and rises at the corners: a faint smile.
                    var y = shape.MouthHeight + shape.Smile * MathF.Pow(MathF.Min(MathF.Abs(place), 1), 1.6f) - 0.0005f * MathF.Cos(place * 9);
                    var point = form.OnFace(x, y + (1 - 2 * float.Lerp(top, bottom,
                        v)) * HalfLine * MathF.Sqrt(1 - place * place * 0.96f)) + new Vector3(0, 0, ahead);
                    pulls[face + point] = float.Lerp(topPull, bottomPull, v) * Math.Min(1, 3 * (1 - MathF.Abs(u * 2 - 1)) + 0.15f);
                    return face + point;
                },
                Normal = static _ => Vector3.UnitZ,
                Columns = 16,
                Rows = 1,
                Paint = (_, _) => color,
                Weights = p => Pulled(shape, p - face, pulls[p]),
                Slot = slot,
            });
        }
    }

    private static BoneWeight Pulled(FaceShape shape, Vector3 p, float pull)
    {
        var lower = FaceSkin.Weights(shape, p, isBelowLips: true)!.Value;
        var jaw = (byte)(lower.Weight1 * pull);
        return lower with { Weight0 = (byte)(lower.Weight0 + lower.Weight1 - jaw), Weight1 = jaw };
    }
}
