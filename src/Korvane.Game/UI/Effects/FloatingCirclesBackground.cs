/*
 * Draws nine to twelve soft circles that wander slowly over the area of the widget. OnAnimate
 * creates them once the widget has a size, then moves them and asks for a repaint, while OnPaint
 * just draws the state they have. A circle that has faded out is given a new place and life by
 * Reset, so the list keeps its length.
 */
using Quillon.Interface;
using Quillon.Interface.Drawing;
using Quillon.Maths;

namespace Korvane.Game.UI.Effects;

/// <summary>Soft circles that drift about, fade in and fade out, behind the content of a calm screen.</summary>
public sealed class FloatingCirclesBackground : Widget
{
    private const int MinCircles = 9, MaxCircles = 12;
    private const int Layers = 10; // of one soft circle
    private const float MinSize = 30, MaxSize = 40, MoveSpeed = 15; // canvas units, and per second
    /// <summary>
    /// MinLife is longer than a fade in and a fade out together, 8 against 6 seconds, so a circle
    /// that stays inside reaches its full opacity before it leaves.
    /// </summary>
    private const float FadeDuration = 3, MinLife = 8, MaxLife = 15; // seconds
    /// <summary>
    /// FarOutside is well above half of MaxSize, so a circle is out of the area before its position
    /// makes it leave.
    /// </summary>
    private const float NoiseScale = 0.3f, MaxOpacity = 0.4f, FarOutside = 100;

    private readonly List<Circle> _circles = [];

    public FloatingCirclesBackground() => (Place, BlocksPointer) = (Place.Fill(), false);

    public Color Color { get; init; } = Color.White;

    protected override void OnEnabled() => Animate();

    protected override bool OnAnimate(float delta)
    {
        if (_circles.Count == 0 && Rect.Size.X > 0) // not before it has its place
            Create();
        foreach (var circle in _circles)
            Move(circle, Host.Time.Delta);
        Repaint();
        return true;
    }

    protected override void OnPaint(DrawList list)
    {
        foreach (var circle in _circles)
        {
            for (var layer = 1; layer <= Layers; layer++)
            {
                // Ten discs grow from a tenth of the size to all of it, each with a tenth of the
                // opacity. The centre lies under all ten and the rim under one, which makes the
                // soft edge.
                var half = new Vector2(circle.Size / 2 * layer / Layers);
                list.Box(new Area(circle.Position - half, circle.Position + half), Color.WithAlpha(circle.Alpha / Layers), Corners.Round);
            }
        }
    }

    /// <summary>Some are in the middle of their lives, so that they don't all come at once.</summary>
    private void Create()
    {
        var random = Host.RandomFor(nameof(FloatingCirclesBackground));
        for (var count = random.Range(MinCircles, MaxCircles + 1); count > 0; count--)
        {
            var circle = new Circle { Size = random.Range(MinSize, MaxSize), NoiseOffset = random.Range(0f, 1000f) };
            // Has to come before the next two lines, as it sets the opacity to 0 and picks the
            // life that they change. A life of 12 seconds times 0.2 leaves 2.4, so that circle
            // starts to fade at once.
            Reset(circle);
            circle.Alpha = random.Range(0, MaxOpacity);
            circle.LifeTime *= random.Range(0f, 1f);
            _circles.Add(circle);
        }
    }

    private void Reset(Circle circle)
    {
        var (random, area) = (Host.RandomFor(nameof(FloatingCirclesBackground)), Rect.Local);
        var angle = random.Range(0, MathF.Tau);
        circle.Position = area.Min + area.Size * new Vector2(random.Range(0f, 1f), random.Range(0f, 1f));
        circle.Velocity = new Vector2(MathF.Cos(angle), MathF.Sin(angle)) * MoveSpeed;
        circle.LifeTime = random.Range(MinLife, MaxLife);
        (circle.Alpha, circle.IsLeaving) = (0, false);
    }

    private void Move(Circle circle, float delta)
    {
        // The own offset puts each circle at another point of the noise, or they would all sway
        // alike.
        var time = circle.NoiseOffset + Host.Time.Now * NoiseScale;
        var wander = new Vector2(Noise.At(time, 0), Noise.At(0, time)) - new Vector2(0.5f);
        circle.Position += (wander * 2 * MoveSpeed + circle.Velocity) * delta;
        circle.LifeTime -= delta;
        // Once set, this holds until Reset, so a circle that drifts back inside goes on fading.
        circle.IsLeaving |= circle.LifeTime <= FadeDuration || !Rect.Local.Grow(FarOutside).Contains(circle.Position);
        // The whole way from 0 to MaxOpacity takes FadeDuration: a frame of 0.03 seconds changes
        // the opacity by 0.004.
        var step = delta / FadeDuration * MaxOpacity;
        circle.Alpha = Math.Clamp(circle.Alpha + (circle.IsLeaving ? -step : step), 0, MaxOpacity);
        // The jump to a new place happens at zero opacity, so it can't be seen.
        if (circle.IsLeaving && circle.Alpha <= 0)
            Reset(circle);
    }

    private sealed class Circle
    {
        public Vector2 Position;
        public Vector2 Velocity;
        public float Size;
        public float NoiseOffset;
        public float LifeTime;
        public float Alpha;
        public bool IsLeaving;
    }
}
