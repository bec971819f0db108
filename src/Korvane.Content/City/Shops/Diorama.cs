using System.Numerics;
using Korvane.Content.Items.Icons;
using Korvane.Content.Items.Modelling;
using Korvane.Content.Objects;
using Korvane.Plan;
using Quillon;
using Quillon.Rendering;

namespace Korvane.Content.City;

/// <summary>
/// Photographs a row of things behind a shop window, with their own depth, the light of hanging lamps and soft shadows. Metres:
/// x along the window, y up, z into the room. What leaves the picture at one side comes back at the other.
/// </summary>
/// <param name="plane">How far behind the glass the picture will stand. There sizes are right.</param>
/// <param name="low">The height that its first row shows; "high" is that of its last.</param>
internal sealed class Diorama(int size, int rows, float plane, float low, float high)
{
    public const float Wide = 3, Deep = 2.4f, Tall = 3.2f, Lamps = 2.35f, Bulb = 0.06f;

    private const int Fine = 2; // pixels drawn for one of the picture, each way
    private const float Eye = 1.65f, Before = 2.5f, Far = 0.5f;

    // Three lamps hang in the middle of the room, and spots light what is near the window.
    private static readonly Vector3[] Bulbs = [new(0.5f, Lamps, 1.2f), new(1.5f, Lamps, 1.2f), new(2.5f, Lamps, 1.2f)];
    private static readonly Vector3 LampLight = new(1.25f, 1, 0.7f), Spots = new(0.62f, 0.56f, 0.46f), Above = new(0.42f, 0.36f, 0.29f), Below = new(0.27f, 0.22f, 0.16f);

    private static readonly Vector4 Halo = new(1, 0.86f, 0.6f, 1);
    private const byte Shade = 70; // into which soft edges run

    private readonly PixelGrid _grid = NewGrid(size * Fine);
    private readonly int _across = size * Fine, _up = rows * Fine;
    private readonly float _metre = size * Fine / Wide, _scale = rows * Fine / (high - low);

    /// <summary>Around the middle of its foot, with its front to the street.</summary>
    public Diorama Put(ObjectModel thing, float x, float z, float y = 0, float yaw = 0) => Put(thing.Mesh, Items.Modelling.Place.At(x, y, z, yaw: yaw + 180));

    /// <summary>The same for what is modelled on the spot, in centimetres.</summary>
    public Diorama Put(float x, float y, float z, Action<Modeller> model)
    {
        var modeller = new Modeller();
        model(modeller);
        return Put(modeller.ToMesh("Shop"), Matrix4x4.CreateTranslation(x, y, z));
    }

    /// <summary>A drawing that swells towards its middle, around the middle of its foot.</summary>
    public Diorama Put(Motif motif, Color own, float x, float y, float z, float wide)
    {
        var (swell, isFirst) = (Math.Min(wide * 0.15f, 0.05f), true);
        foreach (var (paint, outline) in motif.Shapes(own))
        {
            Swell(Array.ConvertAll(outline, at => new Vector2(x, y) + at * wide), z, swell, paint.ToLinear(), isFirst);
            isFirst = false;
        }

        return this;
    }

    /// <summary>Lights everything, and paints it over the rows of a picture from one of them on. Where nothing stands it has holes.</summary>
    public void Develop(byte[] picture, int firstRow)
    {
        var depth = Array.ConvertAll(_grid.Depth, at => Math.Min(at, plane + Far));
        var (near, wide) = (Soften(depth, (int)(_metre * 0.035f)), Soften(depth, (int)(_metre * 0.14f)));
        for (var row = 0; row < rows; row++)
        {
            for (var column = 0; column < size; column++)
            {
                var (sum, known, light) = (Vector4.Zero, -1, Vector4.Zero);
                for (var i = 0; i < Fine * Fine; i++)
                {
                    var at = (row * Fine + i / Fine) * _across + column * Fine + i % Fine;
                    if (_grid.Depth[at] == float.MaxValue)
                        continue;

                    // Neighbours on one surface are lit alike.
                    if (known < 0 || MathF.Abs(_grid.Depth[known] - _grid.Depth[at]) > 0.01f || Vector3.Dot(_grid.Normals[known], _grid.Normals[at]) < 0.98f)
                        (known, light) = (at, LightAt(at, near, wide));
                    sum += new Vector4(Reflect(_grid.Colors[at], light), 1);
                }

                var pixel = ((firstRow + row) * size + column) * 4;
                var cover = sum.W / (Fine * Fine);
                var glow = (1 - cover) * GlowAt((column + 0.5f) * Wide / size, low + (row + 0.5f) / rows * (high - low));
                sum = sum / (Fine * Fine) + Halo * glow;
                for (var channel = 0; channel < 3; channel++)
                    picture[pixel + channel] = sum.W > 0 ? ToByte(sum[channel] / sum.W) : Shade;
                picture[pixel + 3] = (byte)(sum.W * 255 + 0.5f);
            }
        }
    }

    /// <summary>Floor or ceiling of the whole room, from the window at the first row to the wall at the last.</summary>
    /// <param name="step">Of its boards or tiles. Boards run into the room.</param>
    public static void Lay(byte[] picture, int size, int firstRow, int rows, Color paint, float height, float step = 0, bool isTiled = false)
    {
        var (color, isFloor) = (paint.ToLinear(), height < Eye);
        for (var row = 0; row < rows; row++)
        {
            for (var column = 0; column < size; column++)
            {
                var at = new Vector3((column + 0.5f) * Wide / size, height, (row + 0.5f) * Deep / rows);
                var tone = 1f;
                if (step > 0)
                {
                    var (board, along) = ((int)(at.X / step), (int)(at.Z / step));
                    var isJoint = at.X / step - board < 0.07f || isTiled && at.Z / step - along < 0.12f;
                    tone = isJoint ? 0.72f : new Chance(board, isTiled ? along : 0).Range(0.86f, 1.04f);
                }

                var open = 1 - 0.4f * Math.Clamp((at.Z - Deep + 0.5f) * 2, 0, 1) - 0.3f * Math.Clamp(1 - at.Z * 1.6f, 0, 1);
                var light = Reflect(new Vector3(color.R, color.G, color.B) * tone, LightAt(at, isFloor ? Vector3.UnitY : -Vector3.UnitY, open, isFloor));
                var pixel = ((firstRow + (isFloor ? row : rows - 1 - row)) * size + column) * 4;
                for (var channel = 0; channel < 3; channel++)
                    picture[pixel + channel] = ToByte(light[channel]);
                picture[pixel + 3] = 255;
            }
        }
    }

    /// <summary>The air around a lamp.</summary>
    private float GlowAt(float x, float y)
    {
        const float Reach = 0.3f;
        var nearest = Bulbs.Min(bulb => new Vector3(x - bulb.X, y - bulb.Y, (plane - bulb.Z) * 9).Length());
        return 0.5f * MathF.Pow(Math.Max(1 - nearest / Reach, 0), 2);
    }

    private static byte ToByte(float light) => (byte)(MathF.Sqrt(Math.Min(light, 1)) * 255 + 0.5f);

    private static PixelGrid NewGrid(int size)
    {
        var grid = new PixelGrid(size);
        grid.Clear();
        return grid;
    }

    private Diorama Put(Mesh mesh, Matrix4x4 place)
    {
        var (places, normals) = (new Vector3[mesh.Vertices.Length], new Vector3[mesh.Vertices.Length]);
        for (var i = 0; i < places.Length; i++)
        {
            var at = Vector3.Transform(mesh.Vertices[i].Position, place);
            places[i] = new(at.X * _metre, (Seen(at.Y, at.Z) - low) * _scale, at.Z);
            normals[i] = Vector3.TransformNormal(mesh.Vertices[i].Normal, place);
        }

        for (var turn = -1; turn <= 1; turn++)
        {
            var shifted = turn == 0 ? places : Array.ConvertAll(places, at => at with { X = at.X + turn * _across });
            foreach (var part in mesh.Parts)
            {
                if (part.Slot != (int)Finish.Glass)
                    _grid.Draw(mesh, part, shifted, normals, Color.White);
            }
        }

        return this;
    }

    /// <summary>One looks down at what is low, and up at what is high.</summary>
    private float Seen(float y, float z) => Eye + (y - Eye) * (Before + plane) / (Before + z);

    private void Swell(Vector2[] outline, float z, float swell, Color paint, bool isFirst)
    {
        var (min, max) = Polygon.Bounds(outline);
        for (var row = Math.Max((int)((Seen(min.Y, z) - low) * _scale), 0); row <= Math.Min((Seen(max.Y, z) - low) * _scale, _up - 1); row++)
        {
            var y = Eye + (low + (row + 0.5f) / _scale - Eye) * (Before + z) / (Before + plane);
            for (var column = (int)MathF.Floor(min.X * _metre); column <= max.X * _metre; column++)
            {
                var at = new Vector2((column + 0.5f) / _metre, y);
                var pixel = row * _across + (column + _across) % _across;
                if (_grid.Depth[pixel] < z - swell * 1.5f || !Polygon.Contains(outline, at))
                    continue;

                var (away, border) = (float.MaxValue, at);
                for (int i = 0, j = outline.Length - 1; i < outline.Length; j = i++)
                {
                    var nearest = Polygon.Nearest(at, outline[j], outline[i]);
                    if (Vector2.DistanceSquared(at, nearest) is var squared && squared < away)
                        (away, border) = (squared, nearest);
                }

                away = MathF.Sqrt(away);
                var outward = 1 - Math.Min(away / swell, 1);
                var up = MathF.Sqrt(1 - outward * outward);
                var normal = new Vector3((border - at) / Math.Max(away, 1e-5f) * outward, -up - 0.15f);
                _grid.Normals[pixel] = Vector3.Normalize(isFirst ? normal : normal + _grid.Normals[pixel]);
                _grid.Depth[pixel] = Math.Min(z - swell * up, _grid.Depth[pixel]);
                _grid.Colors[pixel] = new(paint.R, paint.G, paint.B);
                _grid.Slots[pixel] = (int)Finish.Gloss;
            }
        }
    }

    private Vector4 LightAt(int pixel, float[] near, float[] wide)
    {
        var z = _grid.Depth[pixel];
        var height = low + (pixel / _across + 0.5f) / _scale;
        var at = new Vector3((pixel % _across + 0.5f) / _metre, Eye + (height - Eye) * (Before + z) / (Before + plane), z);

        // Dark where other things stand closer to the eye, above all a little higher.
        var higher = Math.Min(pixel + (int)(_metre * 0.05f) * _across, (_up - 1) * _across + pixel % _across);
        var open = 1 - Math.Clamp((z - near[pixel]) * 5, 0, 0.4f) - Math.Clamp((z - wide[higher]) * 2.6f, 0, 0.45f);
        return LightAt(at, _grid.Normals[pixel], open, _grid.Slots[pixel] != (int)Finish.Matte);
    }

    /// <returns>The light that arrives, and what a smooth surface mirrors of the lamps.</returns>
    private static Vector4 LightAt(Vector3 at, Vector3 normal, float open, bool isSmooth)
    {
        var light = Vector3.Lerp(Below, Above, normal.Y * 0.5f + 0.5f) * open + Spots * (Math.Max(-normal.Z, 0) / (1 + at.Z * 1.2f));
        var (shine, glow) = (0f, 0f);
        foreach (var bulb in Bulbs)
        {
            var way = bulb - at;
            way.X -= MathF.Round(way.X / Wide) * Wide;
            var squared = way.LengthSquared();
            way /= MathF.Sqrt(squared);
            light += LampLight * (Math.Max((Vector3.Dot(way, normal) + 0.12f) / 1.12f, 0) * open / (squared + 0.3f));
            glow += Math.Max(1 - squared / (Bulb * Bulb * 4), 0);
            if (isSmooth)
                shine += MathF.Pow(Math.Max(Vector3.Dot(Vector3.Normalize(way - Vector3.UnitZ), normal), 0), 40);
        }

        return new(light + new Vector3(glow * 3), shine * 0.22f * open);
    }

    private static Vector3 Reflect(Vector3 color, Vector4 light)
    {
        color = color * light.AsVector3() + new Vector3(light.W);
        return new(Shoulder(color.X), Shoulder(color.Y), Shoulder(color.Z));

        static float Shoulder(float value) => value < 0.6f ? value : 1 - 0.4f * MathF.Exp((0.6f - value) / 0.4f);
    }

    /// <summary>The mean of each pixel's surroundings, twice over.</summary>
    private float[] Soften(float[] values, int reach)
    {
        var (line, result) = (new float[Math.Max(_across, _up)], values);
        for (var pass = 0; pass < 2; pass++)
        {
            var across = new float[values.Length];
            for (var row = 0; row < _up; row++)
                Run(result.AsSpan(row * _across, _across), across.AsSpan(row * _across), 1, _across, isRound: true);
            var both = new float[values.Length];
            for (var column = 0; column < _across; column++)
                Run(across.AsSpan(column), both.AsSpan(column), _across, _up, isRound: false);
            result = both;
        }

        return result;

        void Run(ReadOnlySpan<float> from, Span<float> to, int step, int count, bool isRound)
        {
            var sum = 0f;
            for (var i = 0; i < count; i++)
                line[i] = from[i * step];
            for (var i = -reach; i <= reach; i++)
                sum += line[Index(i)];
            for (var i = 0; i < count; i++)
            {
                to[i * step] = sum / (reach * 2 + 1);
                sum += line[Index(i + reach + 1)] - line[Index(i - reach)];
            }

            int Index(int i) => isRound ? (i + count) % count : Math.Clamp(i, 0, count - 1);
        }
    }
}
