/*
 * Shows the smoke and marks of skids and the flames of exhausts from pools that OnCreated fills
 * and that don't grow afterwards. In each frame a car's Source reports burning exhausts to Burn
 * and its wheels to Follow. LateUpdate has to come after these reports: it ends the slides that
 * weren't renewed and moves the flames along with their exhausts. Slides wander between _rested
 * and _sliding, while the marks go round in one queue from which BeginMark takes an idle one.
 */
using Korvane.Game.Infrastructure.Update;
using Quillon.Maths;
using Quillon.Physics.Vehicles;
using Quillon.Rendering;

namespace Korvane.Game.Core.Vehicle.CarPhysics;

/// <summary>
/// Smoke and marks of tyres, and the fire of exhausts. Few wheels slide at once, so all cars share a few clouds and marks. Whoever
/// slides says so in each frame; who no longer does, or is gone, has ended.
/// </summary>
public sealed class CarTraces(CarTracesConfig config) : Component, ILateUpdate
{
    private const float MarkStep = 0.5f; // metres

    /// <summary>
    /// A slide is either here, with a wheel, or in _rested, free for the next one.
    /// </summary>
    private readonly List<Slide> _sliding = new(config.MostClouds);
    private readonly Queue<Slide> _rested = new(config.MostClouds);
    private readonly Queue<Trail> _marks = new(config.MostMarks); // the oldest first
    private readonly (CarExhaust? Exhaust, ParticleSystem Fire)[] _flames = new (CarExhaust?, ParticleSystem)[config.MostFlames];

    /// <summary>For one car, to be updated once a frame.</summary>
    public IUpdatable Of(CarController car, IReadOnlyList<CarExhaust> exhausts) => new Source(this, car, exhausts);

    public void LateUpdate(float delta)
    {
        // Backwards, because RemoveAt moves only entries that were already visited.
        for (var i = _sliding.Count - 1; i >= 0; i--)
        {
            // The flag is read and taken back in one step, so the wheel has to slide again before
            // the next LateUpdate to keep its slide.
            var slide = _sliding[i];
            (var goesOn, slide.GoesOn) = (slide.GoesOn, false);
            if (goesOn)
                continue;

            slide.Cloud.TurnParticles(disableAll: true, 0);
            EndMark(slide);
            _sliding.RemoveAt(i);
            _rested.Enqueue(slide);
        }

        foreach (var (exhaust, fire) in _flames)
        {
            // When its exhaust is destroyed, a flame stays where it was and burns out there.
            if (fire.IsEmitting && exhaust is { IsDestroyed: false })
                fire.Transform.SetPose(exhaust.Transform.Position, exhaust.Transform.Rotation);
        }
    }

    protected override void OnCreated()
    {
        // A cloud has one particle system for each trace, in the order of config.Traces, so the
        // index of a trace also selects its system.
        for (var i = 0; i < config.MostClouds; i++)
            _rested.Enqueue(new(new([.. config.Traces.Select(trace => AddParticles(trace.Cloud))])));
        for (var i = 0; i < _flames.Length; i++)
            _flames[i].Fire = AddParticles(config.Flame);

        var width = Curve.Constant(config.MarkWidth);
        for (var i = 0; i < config.MostMarks; i++)
            _marks.Enqueue(Add("Tyre mark", new Trail { IsFlat = true, IsEmitting = false, Lifetime = config.MarkSeconds, MinDistance = MarkStep, Width = width }));
    }

    private void Follow(CarWheel wheel)
    {
        // SlideOf comes last because it may take a slide from the pool, which a wheel that is too
        // quiet must not do. A wheel that gets none leaves nothing in this frame and tries again
        // in the next.
        if (!wheel.IsSkidding(out var volume, out var ground) || volume < config.LeastSkid || SlideOf(wheel) is not { } slide)
            return;

        // The wheel was last probed in a physics step, and is shown between two of them.
        var trace = config.TraceOfGround[ground];
        // X and Z come from the wheel as it is shown, the height from the ground that the last
        // probe found.
        var place = wheel.Transform.Position with { Y = wheel.Ground.Point.Y + Constants.GameWorld.HeightOfMarks };
        slide.GoesOn = true;
        // The cloud sits half a radius above the mark, for a wheel of 0.34 m that is 0.17 m.
        slide.Cloud.SetParticlesPosition(trace, place + Vector3.UnitY * (wheel.Radius / 2));
        slide.Cloud.TurnParticles(disableAll: false, trace);

        var colors = config.Traces[trace].Mark;
        // Other colours end the mark, and a new one begins below in the same frame. On ground that
        // keeps no marks the colours are null, so the old mark ends and none follows.
        if (slide.Mark is { } mark && mark.Colors != colors)
            EndMark(slide);
        else if (slide.Mark is { IsFull: true } full)
            GoOnFrom(full, slide);
        if (colors is not null)
            (slide.Mark ??= BeginMark(colors)).Transform.Position = place;
    }

    /// <summary>Null when so many slide that nobody will miss one.</summary>
    private Slide? SlideOf(CarWheel wheel)
    {
        foreach (var known in _sliding)
        {
            if (known.Wheel == wheel)
                return known;
        }

        if (!_rested.TryDequeue(out var slide))
            return null;

        slide.Wheel = wheel;
        _sliding.Add(slide);
        return slide;
    }

    /// <summary>In place of the oldest one that nobody draws any more.</summary>
    private Trail BeginMark(Gradient colors)
    {
        // Each mark looked at goes to the back, so the queue keeps its length and the ones used
        // longest ago come first. The loop ends only at a mark that doesn't emit. Each slide holds
        // one that does, and GoOnFrom needs another beside the full one, so with 12 clouds there
        // must be at least 13 marks.
        Trail mark;
        do
            _marks.Enqueue(mark = _marks.Dequeue());
        while (mark.IsEmitting);

        // Without this the old track would take on the new colours.
        mark.Clear();
        (mark.Colors, mark.IsEmitting) = (colors, true);
        return mark;
    }

    private void GoOnFrom(Trail full, Slide slide)
    {
        // The full mark still emits while its successor is chosen, so BeginMark can't pick that
        // same one. It is switched off only when the new one has taken over from it.
        slide.Mark = BeginMark(full.Colors);
        slide.Mark.GoOnFrom(full);
        full.IsEmitting = false;
    }

    private static void EndMark(Slide slide)
    {
        // The trail stays in the queue of marks, and as it no longer emits it may be used again.
        slide.Mark?.IsEmitting = false;
        slide.Mark = null;
    }

    private void Burn(CarExhaust exhaust)
    {
        var free = -1;
        for (var i = 0; i < _flames.Length; i++)
        {
            // Looks through all flames even after a free one is found, because this exhaust may
            // already burn in a later slot and must not get a second flame.
            if (!_flames[i].Fire.IsEmitting)
                free = i;
            else if (_flames[i].Exhaust == exhaust)
                return;
        }

        // With all flames in use the exhaust goes without, until a later frame finds one free.
        if (free < 0)
            return;

        _flames[free].Exhaust = exhaust;
        _flames[free].Fire.Transform.SetPose(exhaust.Transform.Position, exhaust.Transform.Rotation);
        _flames[free].Fire.Play(withChildren: false);
    }

    private ParticleSystem AddParticles(ParticleStyle style)
    {
        var particles = Add("Particles", new ParticleSystem { Style = style, PlayOnEnable = false });
        particles.Reserve();
        return particles;
    }

    private T Add<T>(string name, T component) where T : Component
    {
        // Each component gets an object of its own, since clouds, marks and flames are all moved
        // separately.
        var holder = new GameObject(name);
        holder.Add(component);
        Object.Add(holder);
        return component;
    }

    private sealed class Source(CarTraces traces, CarController car, IReadOnlyList<CarExhaust> exhausts) : IUpdatable
    {
        public void BatchedUpdate()
        {
            for (var i = 0; i < exhausts.Count; i++)
            {
                if (exhausts[i].HasFlame)
                    traces.Burn(exhausts[i]);
            }

            // The wheels of a sleeping body aren't reported, so slides they still have end in the
            // next LateUpdate.
            for (var i = 0; i < car.Wheels.Count && !car.Body.IsAsleep; i++)
                traces.Follow(car.Wheels[i]);
        }
    }

    /// <summary>What one wheel leaves.</summary>
    private sealed class Slide(WheelParticles cloud)
    {
        public WheelParticles Cloud => cloud;
        public CarWheel? Wheel { get; set; } // null before its first one
        public Trail? Mark { get; set; } // null between two, and on ground that keeps none
        public bool GoesOn { get; set; }
    }
}
