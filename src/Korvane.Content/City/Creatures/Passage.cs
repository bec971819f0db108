using System.Numerics;
using Korvane.Plan;
using Quillon;
using Quillon.Maths;
using Quillon.Rendering;

namespace Korvane.Content.City;

/// <summary>Crosses the sky near the player, stays away for a while, and comes from another side: geese in a wedge, the mail plane.</summary>
/// <param name="course">Metres above the land, metres a second, and seconds from one end of the sight to the other.</param>
internal sealed class Passage(Flip shape, int count, (float Height, float Speed, float Seconds) course, string? sound, Surroundings around, RandomSource random) : Component, IUpdate
{
    private const float Apart = 1.9f, LongestPause = 45; // metres; seconds

    private readonly List<Creature> _fliers = [];
    private readonly Voice _voice = new(sound, pause: 5, random);
    private float _seconds = -random.Range(4, LongestPause / 3);
    private (Vector3 Middle, Vector3 Ahead)? _way; // null between two passages

    /// <summary>They flash at the tips of its wings.</summary>
    public ParticleSystem? Lights { get; init; }

    public void Update(float delta)
    {
        var before = _seconds;
        if ((_seconds += delta) < 0)
            return;

        var (middle, ahead) = _way ??= Begin();
        var (lead, right) = (middle + ahead * ((_seconds - course.Seconds / 2) * course.Speed), Vector3.Cross(Vector3.UnitY, ahead));
        var isOver = _seconds > course.Seconds;
        for (var i = 0; i < count; i++)
        {
            var (rank, side) = ((i + 1) / 2, i % 2 * 2 - 1);
            _fliers[i].Show(isOver ? null : shape, lead + (right * side - ahead) * (rank * Apart) + Vector3.UnitY * (0.3f * MathF.Sin(_seconds + i)), ahead);
        }

        _voice.Update(delta, Host, lead);
        if (Lights is not null && (int)_seconds != (int)before)
            Lights.Emit(1, lead + right * (shape.Mesh.Bounds.Max.X * ((int)_seconds % 2 * 2 - 1)));
        if (isOver)
            (_seconds, _way) = (-random.Range(LongestPause / 3, LongestPause), null);
    }

    protected override void OnCreated()
    {
        for (var i = 0; i < count; i++)
            _fliers.Add(new Creature(Object, random.Value, shape));
    }

    private (Vector3, Vector3) Begin()
    {
        var (ahead, place) = (random.OnUnitCircle, around.Place);
        return (around.Plan.ArrivalAt(place) + Pen.At(Polygon.LeftOf(ahead) * (course.Height * random.Range(-2f, 2f)), course.Height), Pen.At(ahead, 0));
    }
}
