/*
 * Announces the networked object that brings the nametags' data, and registers the service that
 * shows them in the game's container.
 */
using Autofac;
using Korvane.Game.Infrastructure.Network;
using Korvane.Game.Infrastructure.Scope;
using Quillon.Scopes;

namespace Korvane.Game.Core.AdminNametags;

/// <summary>What staff read above heads and cars.</summary>
public sealed class AdminNametagsFeature : Feature
{
    public override IEnumerable<NetworkedKind> Objects => [NetworkedKind.Of<NetworkAdminNametags>()];

    public override void RegisterGame(ContainerBuilder builder) => builder.RegisterService<AdminNametagsService>();
}
