using Quillon;

namespace Korvane.LocalWorld.Chronicles;

/// <summary>Where features tell what somebody has done, for whoever wants to know.</summary>
public sealed class Chronicle
{
    /// <summary>Listeners only count. What they give for it is a deal of its own.</summary>
    public event Action<Fact>? Told;

    public void Tell(Fact fact)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(Told))
        {
            try
            {
                listener(fact);
            }
            catch (Exception e) // else a quest could stop a purchase
            {
                Log.Error($"{listener.Target} could not take in: {fact}", e);
            }
        }
    }
}
