using System.Numerics;
using Korvane.Plan;

namespace Korvane.LocalWorld.Inhabitants.Pastimes;

/// <summary>Walks under an arch, from the street into the courtyard behind it or back.</summary>
/// <param name="after">Where they walk on, on the other side.</param>
internal sealed class ArchWalk(Passageway arch, Footway after) : Pastime
{
    private const float Before = 1.2f, Behind = 2.4f, Reached = 0.6f; // metres
    private const float LongestWay = 45; // seconds

    private readonly Vector2[] _corners = after.To.IsInCourt
        ? [arch.Mouth + arch.Outward * Before, arch.End - arch.Outward * Behind]
        : [arch.End - arch.Outward * Behind, arch.Mouth + arch.Outward * Before];

    private int _next;
    private float _wayLeft = LongestWay;

    public override bool GoOn(Pedestrian who, float delta)
    {
        who.WalkTo(_corners[_next], delta);
        if (Vector2.Distance(who.Place, _corners[_next]) < Reached)
            _next++;
        if (_next == _corners.Length)
            who.Take(after);
        return _next < _corners.Length && (_wayLeft -= delta) > 0 && !who.IsStuck;
    }
}
