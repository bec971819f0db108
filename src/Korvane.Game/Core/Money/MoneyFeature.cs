using Autofac;
using Korvane.Game.Infrastructure.Scope;
using Quillon.Scopes;

namespace Korvane.Game.Core.Money;

/// <summary>Money that comes, goes and is heard.</summary>
public sealed class MoneyFeature : Feature
{
    public override void RegisterProject(ContainerBuilder builder) => builder.RegisterService<HardCurrencyService>();

    public override void RegisterGame(ContainerBuilder builder) => builder.RegisterService<MoneySounds>();
}
