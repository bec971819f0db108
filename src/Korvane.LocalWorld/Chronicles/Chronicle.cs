namespace Korvane.LocalWorld.Chronicles;

/// <summary>Where features tell what somebody has done, for whoever wants to know.</summary>
public sealed class Chronicle
{
    public event Action<Fact>? Told;

    public void Tell(Fact fact) => Told?.Invoke(fact);
}
