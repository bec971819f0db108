using Korvane.Game.Core.Jobs.Taxi;
using Korvane.LocalWorld.Infrastructure.Players;

namespace Korvane.LocalWorld.Jobs.Taxi;

/// <summary>Somebody waits at a kerb.</summary>
/// <param name="Caller">Null for one of those who live here.</param>
internal sealed record TaxiCall(uint Id, Kerb Kerb, WorldPlayer? Caller)
{
    public double Until { get; set; }
    public TaxiCallData Data => new(Id, Kerb.Road);
}

/// <summary>A call that a driver has taken, until the guest is there or it comes to nothing.</summary>
internal sealed class Fare(TaxiCall call) : IDisposable
{
    private readonly CancellationTokenSource _end = new();

    public TaxiCall Call => call;
    public CancellationToken Token => _end.Token;

    /// <summary>The driver is free for the next one.</summary>
    public event Action? Ended;

    /// <summary>The guest sits in the car, so the call won't come back.</summary>
    public bool IsAboard { get; set; }

    /// <summary>What the driver asks; null for a no. Waits for the answer of the price's screen.</summary>
    public TaskCompletionSource<long?>? Price { get; set; }

    public void End() => _end.Cancel();

    public void Dispose()
    {
        Ended?.Invoke();
        _end.Dispose();
    }
}
