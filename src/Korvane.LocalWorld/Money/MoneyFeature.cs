/*
 * Registers the notes about received money, the pace of payments, and the money keeper, which
 * needs both of them.
 */
using Autofac;
using Quillon.Scopes;

namespace Korvane.LocalWorld.Money;

/// <summary>Balances that players see.</summary>
public sealed class MoneyFeature : WorldFeature
{
    public override void Register(ContainerBuilder builder)
    {
        builder.RegisterService<MoneyNotes>();
        builder.RegisterService<PaymentPace>();
        builder.RegisterService<MoneyKeeper>();
    }
}
