using Autofac;
using Korvane.Game.UI.PopUp;
using Korvane.Game.Core.Labels;
using Quillon.Scopes;

namespace Korvane.Game.Infrastructure.Scope;

/// <summary>The game's screens and those who fill them.</summary>
public sealed class GameViewRegistrar : IRegistrar
{
    public void Register(ContainerBuilder builder)
    {
        RegisterServices(builder);
        RegisterPresenters(builder);
    }

    public void RegisterMessages(ContainerBuilder builder)
    {
    }

    private static void RegisterServices(ContainerBuilder builder)
    {
        builder.RegisterScoped<PopUpService>();
    }

    private static void RegisterPresenters(ContainerBuilder builder)
    {
        builder.RegisterService<LabelsPresenter>();
    }
}
