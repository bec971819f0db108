using System.Numerics;

namespace Korvane.LocalWorld.Inhabitants.Pastimes;

/// <summary>Gets out of the way of something, then turns round and says what there is to say.</summary>
/// <param name="refuge">Null stays.</param>
internal sealed class Fright(Vector2 cause, Vector2? refuge) : Pastime
{
    private const float RunSpeed = 4, ScoldSeconds = 2.6f;

    private float _runSeconds = 3.5f, _scolded;

    public override bool IsUrgent => true;

    public override bool GoOn(Pedestrian who, float delta)
    {
        if (refuge is { } goal && (_runSeconds -= delta) > 0)
        {
            who.WalkTo(goal, delta, RunSpeed);
            _runSeconds = Vector2.Distance(who.Place, goal) < 0.7f ? 0 : _runSeconds;
            return true;
        }

        who.TurnTo(cause, delta);
        who.Body.ShowDoing("scold");
        return (_scolded += delta) < ScoldSeconds;
    }
}
