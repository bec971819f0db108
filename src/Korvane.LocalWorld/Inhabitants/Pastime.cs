namespace Korvane.LocalWorld.Inhabitants;

/// <summary>What somebody does instead of walking on.</summary>
internal abstract class Pastime
{
    /// <summary>False when it is over.</summary>
    public abstract bool GoOn(Pedestrian who, float delta);

    /// <summary>It is over, or the person is needed elsewhere.</summary>
    public virtual void End(Pedestrian who) { }
}
