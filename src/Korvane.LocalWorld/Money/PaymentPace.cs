using Korvane.Game.Core.Money;
using Korvane.LocalWorld.Infrastructure.Notices;
using Korvane.LocalWorld.Infrastructure.Players;
using Quillon;

namespace Korvane.LocalWorld.Money;

/// <summary>The staff read each payment, so nobody may bury one under a thousand others.</summary>
public sealed class PaymentPace(Clock clock)
{
    public Refusal? Check(WorldPlayer player) => player.Visit<Payments>().Pace.TryKeep(clock.RealTime) ? null : new("_paymentsTooFast", EResult.Failure);

    private sealed class Payments
    {
        public TalkPace Pace { get; } = new();
    }
}
