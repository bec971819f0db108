using Korvane.Plan;

namespace Korvane.LocalWorld.Inhabitants.Pastimes;

/// <summary>What somebody does instead of walking on.</summary>
internal abstract class Pastime
{
    /// <summary>Leaves no hand free and no time for greetings.</summary>
    public virtual bool IsUrgent => false;

    /// <summary>Goes on after a talk with a player as if there had been none.</summary>
    public virtual bool CanWait => !IsUrgent;

    /// <summary>Leads over the kerb, and cars leave it free; null for whoever keeps off the road.</summary>
    public virtual Footprint? Ground => null;

    /// <summary>False when it is over.</summary>
    public abstract bool GoOn(Pedestrian who, float delta);

    /// <summary>It is over, or the person is needed elsewhere.</summary>
    public virtual void End(Pedestrian who) { }
}
