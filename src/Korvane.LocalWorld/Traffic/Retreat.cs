using Korvane.Plan;

namespace Korvane.LocalWorld.Traffic;

/// <summary>A car backs up along its route: to make room, or from the wrong side of the street to its lane.</summary>
internal sealed class Retreat(LaneDriver driver, Claim claim, Route route, Roadway roadway, Strangers strangers)
{
    /// <summary>Metres a second.</summary>
    public const float Speed = 1.8f;

    private int? _goal; // null unless it backs up
    private int _wayBack; // where it is until it passes something: then it keeps the way back to its lane

    public bool IsOn => _goal is not null;

    public void Forget(int metre) => Keep(null, metre);

    /// <summary>Where the whole car is in its lane again, from the wrong side of the street, or where somebody stands behind it.</summary>
    public void KeepWayBack()
    {
        var metre = claim.Here;
        while (metre > Claim.Body + 1 && route[metre + Claim.Body].Bend < 0
            && roadway.IsUnclaimed(new Footprint(route[metre - Claim.Body - 1].Place, Roadway.Apart), driver))
            metre--;
        Keep(_goal, metre);
    }

    public void BeginToLane() => Begin(_wayBack - 1);

    /// <summary>As far as nobody is in the way. Whoever waits behind is asked to do the same.</summary>
    public void Begin(int metre)
    {
        var free = claim.Here;
        while (free > Math.Max(metre, Claim.Body + 1) && !strangers.AreAt(free - Claim.Body - 1) && !roadway.IsTaken(route[free - Claim.Body - 1].Place, driver))
            free--;
        if (free > metre)
            roadway.AskForRoom(route[free - Claim.Body - 1].Place, driver);
        Keep(free < claim.At ? free : null, _wayBack);
        claim.Shrink();
    }

    /// <summary>Somebody may have got in the way.</summary>
    public void Renew() => Begin(_goal!.Value);

    public void GoOn(float delta)
    {
        if (!claim.GoBack(Speed * delta, _goal!.Value))
            Keep(null, _wayBack);
    }

    /// <summary>Nobody else may get where it backs up to.</summary>
    private void Keep(int? goal, int wayBack)
    {
        (_goal, _wayBack) = (goal, wayBack);
        claim.KeepFrom(Math.Min(wayBack, goal ?? wayBack));
    }
}
