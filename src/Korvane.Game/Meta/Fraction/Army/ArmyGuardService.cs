namespace Korvane.Game.Meta.Fraction.Army;

/// <summary>A soldier's watch at a post.</summary>
public abstract class ArmyGuardService
{
    /// <summary>The soldier wants to tell how things are at this post.</summary>
    public abstract event Action<GuardPostData>? GuardReportRequested;

    public abstract void RequestGuardDuty();
    public abstract void LeaveGuardDuty();

    /// <summary>Nothing without a post.</summary>
    public abstract void ShowReportView();

    public abstract void SetReportCode(EGuardDutyCode code);
}
