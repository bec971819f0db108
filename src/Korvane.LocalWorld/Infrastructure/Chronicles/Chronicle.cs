using Quillon;

namespace Korvane.LocalWorld.Infrastructure.Chronicles;

/// <summary>Where features tell what somebody has done, for whoever wants to know.</summary>
public sealed class Chronicle
{
    /// <summary>Listeners only count. What they give for it is a deal of its own.</summary>
    public event Action<Fact>? Told;

    /// <summary>The disk has refused the deal, so it never happened: whoever has counted it counts back.</summary>
    public event Action<Fact>? TakenBack;

    public void Tell(Fact fact) => Tell(Told, fact);

    internal void TakeBack(Fact fact) => Tell(TakenBack, fact);

    private static void Tell(Action<Fact>? listeners, Fact fact)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners))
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
