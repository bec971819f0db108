namespace Korvane.Game.Core.Jobs.Taxi;

/// <summary>What guests and drivers both know a ride to be worth, in dollars.</summary>
public static class TaxiFare
{
    private const float Start = 250, ForKilometre = 220;

    public static ulong For(Vector3 from, Vector3 to) => (ulong)MathF.Round(Start + ForKilometre * Vector3.Distance(from, to) / 1000);
}
