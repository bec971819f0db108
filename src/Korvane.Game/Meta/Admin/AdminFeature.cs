/*
 * Registers the AdminBindsPresenter of its own namespace, not its namesake in AdminPanel, for the
 * game.
 */
using Autofac;
using Korvane.Game.Infrastructure.Scope;
using Quillon.Scopes;

namespace Korvane.Game.Meta.Admin;

/// <summary>Keys for staff.</summary>
public sealed class AdminFeature : Feature
{
    public override void RegisterGame(ContainerBuilder builder) => builder.RegisterService<AdminBindsPresenter>();
}
