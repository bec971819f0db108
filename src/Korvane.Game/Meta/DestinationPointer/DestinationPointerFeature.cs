/*
 * Registers the pointer service as scoped, so that the presenter and those who set pointers in the
 * same scope work on the same groups.
 */
using Autofac;
using Korvane.Game.Infrastructure.Scope;
using Korvane.Game.UI.DestinationPointer;
using Quillon.Scopes;

namespace Korvane.Game.Meta.DestinationPointer;

/// <summary>A sign over the place to go to.</summary>
public sealed class DestinationPointerFeature : Feature
{
    public override void RegisterGame(ContainerBuilder builder)
    {
        builder.RegisterScoped<DestinationPointerService>();
        builder.RegisterService<DestinationPointerPresenter>();
    }
}
