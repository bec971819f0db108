using System.Numerics;

namespace Korvane.LocalWorld.Traffic;

/// <summary>The street is barred: a car goes back to where it came from as soon as it has room to turn. Others behind it do the same.</summary>
internal sealed class Departure(LaneDriver driver, Claim claim, Route route, Roadway roadway, Strangers strangers)
{
    private const float After = 20, For = 40; // seconds

    private float _seconds;

    public bool IsOn => _seconds > 0;

    /// <summary>Unless it has come only a moment ago.</summary>
    public void Begin()
    {
        if (driver.WaitedSeconds > After)
            _seconds = For;
    }

    public void End() => _seconds = 0;

    /// <summary>Looks for room once a second.</summary>
    public Turnabout? FindTurn(float delta)
    {
        const float ToKerb = 0.8f; // metres from the middle of an axle
        var isTime = (int)_seconds != (int)(_seconds -= delta);
        if (!isTime || route[claim.Here].On is not var (_, lane, _, _) || lane.Street.Lanes > 2)
            return null;

        strangers.AddScenery(claim.Here);
        var (toMiddle, room) = (lane.Street.HalfWidth - lane.ToKerb, lane.Street.HalfWidth - ToKerb);
        return Turnabout.Find(driver.Place, route[claim.Here].Ahead, lane.Start + lane.Left * (2 * toMiddle), -lane.Direction, body =>
            IsOnRoad(body.From) && IsOnRoad(body.To) && !strangers.AreIn(body) && roadway.IsUnclaimed(body with { Radius = Roadway.Apart }, driver));

        bool IsOnRoad(Vector2 axle) => MathF.Abs(Vector2.Dot(axle - lane.Start, lane.Left) - toMiddle) < room;
    }
}
