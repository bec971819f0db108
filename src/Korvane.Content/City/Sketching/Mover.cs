using System.Numerics;
using Korvane.Plan;
using Quillon;
using Quillon.Rendering;

namespace Korvane.Content.City;

/// <summary>Where a part is, how it is turned and how large it is, seen from how it was drawn.</summary>
internal readonly record struct Stir(Vector3 Offset, Quaternion Turn, float Size = 1)
{
    public static implicit operator Stir((Vector3 Offset, Quaternion Turn) pose) => new(pose.Offset, pose.Turn);
}

/// <param name="timeOfDay">0..1.</param>
internal delegate Stir Motion(double seconds, float timeOfDay);

/// <summary>A part of the scenery that moves by itself: sails of a mill, a wheel, a boat.</summary>
internal sealed record Mover(Mesh Mesh, Vector3 Place, Quaternion Turn, Motion Motion)
{
    private static readonly Material Bulbs = new("Bulbs") { Emission = Color.White };

    /// <summary>Metres, for what is seen from near only and casts no shadow. Null for what is seen as far as its size allows.</summary>
    public float? Sight { get; init; }

    /// <summary>Metres, nearer than which it isn't shown: before the eye, what is small would fill the picture.</summary>
    public float From { get; init; }

    /// <summary>See <see cref="Renderer.HouseOverhang"/>.</summary>
    public float? HouseOverhang { get; init; }

    /// <summary>What moves glows day and night.</summary>
    public bool Shines { get; init; }

    /// <summary>Near the viewer, boxes that move along and push aside who is in their way. They are not turned against the part.</summary>
    public IReadOnlyList<Obstacle> Solids { get; init; } = [];

    public static Motion Spin(Vector3 axis, float secondsPerTurn, float start = 0) =>
        (seconds, _) => (default, Quaternion.CreateFromAxisAngle(axis, AngleAt(seconds, secondsPerTurn) + start));

    public static Motion Rock(Vector3 axis, float degrees, float period) =>
        (seconds, _) => (default, Quaternion.CreateFromAxisAngle(axis, float.DegreesToRadians(degrees) * MathF.Sin(AngleAt(seconds, period))));

    /// <summary>To and fro, as far as "reach" to each side.</summary>
    public static Motion Slide(Vector3 reach, float period) => (seconds, _) => (reach * MathF.Sin(AngleAt(seconds, period)), Quaternion.Identity);

    /// <summary>Grows and shrinks by this share of its size.</summary>
    public static Motion Breathe(float share, float period) => (seconds, _) => new(default, Quaternion.Identity, 1 + share * MathF.Sin(AngleAt(seconds, period)));

    /// <summary>Jumps from one place to the next, like a light that runs or blinks.</summary>
    public static Motion Jump(float secondsEach, params Vector3[] places) => (seconds, _) => (places[(long)(seconds / secondsEach) % places.Length], Quaternion.Identity);

    public static float AngleAt(double seconds, float period) => (float)(seconds / period % 1) * MathF.Tau;

    public GameObject Show(Material[] materials)
    {
        var part = new GameObject(Mesh.Name);
        part.Transform.SetPose(Place, Turn);
        var shown = part.Add(new MeshRenderer(Mesh, materials.AsSpan(0, Mesh.SlotCount))
        {
            DrawFrom = From, DrawDistance = Sight ?? Mesh.Bounds.Size.Length() * 120, CastsShadow = Sight is null, HouseOverhang = HouseOverhang,
        });
        if (Shines)
            shown.SetMaterial((int)Skin.Glow, Bulbs);
        part.Add(new SimpleAnimatedObject(this, shown));
        return part;
    }
}
