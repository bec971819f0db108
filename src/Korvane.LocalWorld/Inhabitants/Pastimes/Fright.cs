using System.Numerics;
using Korvane.LocalWorld.Traffic;
using Korvane.Plan;

namespace Korvane.LocalWorld.Inhabitants.Pastimes;

/// <summary>Gets out of the way of something, then turns round and says what there is to say.</summary>
/// <param name="refuge">Null stays.</param>
internal sealed class Fright(Vector2 cause, Vector2? refuge) : Pastime
{
    private const float RunSpeed = 4, ScoldSeconds = 2.6f;

    private float _runSeconds = 3.5f, _scolded;
    private Footprint? _ground;

    /// <summary>On a narrow pavement there is no other way out between a wall and a bumper. They step down as soon as no car comes.</summary>
    public bool MayLeaveKerb { get; init; }

    /// <summary>Only angry, such as at a horn, and so still able to step aside.</summary>
    public bool Stays => refuge is null;

    public override bool IsUrgent => true;
    public override Footprint? Ground => _ground;

    public override bool GoOn(Pedestrian who, float delta)
    {
        if (refuge is { } goal && (_runSeconds -= delta) > 0)
        {
            if (MayLeaveKerb && _ground is null && who.Street.Roadway.IsUnclaimed(new Footprint(who.Place, goal, Roadway.Apart), asking: null))
                _ground = new(who.Place, goal, 0);
            who.WalkTo(goal, delta, RunSpeed);
            _runSeconds = Vector2.Distance(who.Place, goal) < 0.7f ? 0 : _runSeconds;
            return true;
        }

        who.TurnTo(cause, delta);
        who.Body.ShowDoing("scold");
        return (_scolded += delta) < ScoldSeconds;
    }
}
