using Korvane.Game.Infrastructure.Update;
using Quillon.Maths;
using Quillon.Physics.Vehicles;
using Quillon.Rendering;

namespace Korvane.Game.Core.Vehicle.CarPhysics;

/// <summary>Smoke and marks of a car's tyres, and the fire of its exhausts. Most cars never need any, so each is made at first use.</summary>
public sealed class CarTraces(CarController car, IReadOnlyList<CarExhaust> exhausts, CarTracesConfig config) : IUpdatable
{
    private const float AboveRoad = 0.025f, MarkStep = 0.5f; // metres

    private readonly WheelParticles?[] _clouds = new WheelParticles?[car.Wheels.Count];
    private readonly Trail?[] _drawing = new Trail?[car.Wheels.Count]; // the mark that each wheel draws now
    private readonly ParticleSystem?[] _flames = new ParticleSystem?[exhausts.Count];
    private readonly Queue<Trail> _marks = [];
    private Curve? _markWidth;

    public void BatchedUpdate()
    {
        for (var i = 0; i < _clouds.Length; i++)
            FollowWheel(i);

        for (var i = 0; i < _flames.Length; i++)
        {
            if (exhausts[i].HasFlame && _flames[i] is not { IsEmitting: true })
                (_flames[i] ??= AddParticles(exhausts[i].Object, config.Flame)).Play();
        }
    }

    private void FollowWheel(int index)
    {
        var wheel = car.Wheels[index];
        if (car.Body.IsAsleep || !wheel.IsSkidding(out var volume, out var ground) || volume < config.LeastSkid)
        {
            _clouds[index]?.TurnParticles(disableAll: true, 0);
            EndMark(index);
            return;
        }

        // The wheel was last probed in a physics step, and is shown between two of them.
        var place = wheel.Transform.Position with { Y = wheel.Ground.Point.Y + AboveRoad };
        var trace = config.TraceOfGround[ground];
        var clouds = _clouds[index] ??= new([.. config.Traces.Select(AddCloud)]);
        clouds.SetParticlesPosition(trace, place + Vector3.UnitY * (wheel.Radius / 2));
        clouds.TurnParticles(disableAll: false, trace);
        Draw(index, place, config.Traces[trace].Mark);
    }

    private void Draw(int wheel, Vector3 place, Gradient? colors)
    {
        if (_drawing[wheel] is { } mark && (mark.IsFull || mark.Colors != colors))
            EndMark(wheel);

        if (colors is not null)
            (_drawing[wheel] ??= BeginMark(colors)).Transform.Position = place;
    }

    private Trail BeginMark(Gradient colors)
    {
        var mark = _marks.Count < config.MostMarks ? AddMark() : _marks.Dequeue();
        if (Array.IndexOf(_drawing, mark) is >= 0 and var wheel)
            EndMark(wheel);

        mark.Clear();
        (mark.Colors, mark.IsEmitting) = (colors, true);
        _marks.Enqueue(mark);
        return mark;
    }

    private void EndMark(int wheel)
    {
        _drawing[wheel]?.IsEmitting = false;
        _drawing[wheel] = null;
    }

    private Trail AddMark() => AddTo(car.Object, "Tyre mark", new Trail
    {
        IsFlat = true, Lifetime = config.MarkSeconds, MinDistance = MarkStep, Width = _markWidth ??= Curve.Constant(config.MarkWidth),
    });

    private ParticleSystem AddCloud(GroundTrace trace) => AddParticles(car.Object, trace.Cloud);

    private static ParticleSystem AddParticles(GameObject parent, ParticleStyle style) =>
        AddTo(parent, "Particles", new ParticleSystem { Style = style, PlayOnEnable = false });

    private static T AddTo<T>(GameObject parent, string name, T component) where T : Component
    {
        var holder = new GameObject(name);
        holder.Add(component);
        parent.Add(holder);
        return component;
    }
}
