using System.Numerics;
using Quillon.Maths;

namespace Korvane.Visitors;

/// <summary>Gets somebody who walks round a lamp, their own car, or whatever else stands on no map.</summary>
public sealed class Sidestep(Visitor visitor)
{
    private const float Stuck = 0.7f; // metres in a second
    private const double Seconds = 0.8;

    private (Vector3 Place, double Until) _look = (visitor.Client.LocalPlayer!.Transform.Position, visitor.Host.Time.RealTime + 1);
    private double _end; // of the last one

    /// <summary>Asked in each frame: how far from the goal to look.</summary>
    public Quaternion Turn()
    {
        var (now, place) = (visitor.Host.Time.RealTime, visitor.Client.LocalPlayer!.Transform.Position);
        if (now > _look.Until)
        {
            _end = Vector3.Distance(_look.Place, place) < Stuck ? now + Seconds : _end;
            _look = (place, Math.Max(now, _end) + 1); // straight on for a second, or a wall beside them would hold them for ever
        }

        return Rotations.FromEuler(0, now < _end ? 100 : 0, 0);
    }
}
