using Autofac;
using Korvane.Game.Infrastructure.Scope;
using Quillon.Scopes;

namespace Korvane.Game.UI.Alert;

/// <summary>Announcements over the whole screen.</summary>
public sealed class AlertFeature : Feature
{
    public override void RegisterGame(ContainerBuilder builder)
    {
        builder.RegisterService<AlertService>();
        builder.RegisterBroker<AlertMessage>();
    }
}
