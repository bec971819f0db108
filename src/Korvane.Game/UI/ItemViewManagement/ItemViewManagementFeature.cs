/*
 * Registers the services of the HUD editor for the game scope.
 */
using Autofac;
using Korvane.Game.Infrastructure.Scope;
using Quillon.Scopes;

namespace Korvane.Game.UI.ItemViewManagement;

/// <summary>A HUD of one's own.</summary>
public sealed class ItemViewManagementFeature : Feature
{
    public override void RegisterGame(ContainerBuilder builder)
    {
        builder.RegisterBroker<ItemViewCommandMessage>();
        builder.RegisterService<ItemViewCommandService>();
        // The presenter saves and the applier listens, so both need the same instance for Changed
        // to reach the HUD.
        builder.RegisterScoped<ItemViewManagementStorage>();
        builder.RegisterService<ItemViewManagementApplier>();
        builder.RegisterService<ItemViewManagementPresenter>();
    }
}
