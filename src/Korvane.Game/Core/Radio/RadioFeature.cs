using Autofac;
using Korvane.Game.Infrastructure.Scope;
using Quillon.Scopes;

namespace Korvane.Game.Core.Radio;

/// <summary>Five stations for those who sit in a vehicle.</summary>
public sealed class RadioFeature : Feature
{
    public override void RegisterGame(ContainerBuilder builder)
    {
        builder.RegisterService<RadioController>();
        builder.RegisterService<RadioInputViewPresenter>();
    }
}
