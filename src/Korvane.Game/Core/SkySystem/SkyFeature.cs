/*
 * Adds SkySystemService, which keeps the local sky at the server's time, to the game's container.
 */
using Autofac;
using Korvane.Game.Infrastructure.Scope;
using Quillon.Scopes;

namespace Korvane.Game.Core.SkySystem;

/// <summary>Sun, clouds and rain.</summary>
public sealed class SkyFeature : Feature
{
    public override void RegisterGame(ContainerBuilder builder) => builder.RegisterService<SkySystemService>();
}
