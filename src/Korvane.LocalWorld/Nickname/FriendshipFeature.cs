/*
 * Registers FriendshipKeeper as a service, which is all this feature consists of.
 */
using Autofac;
using Quillon.Scopes;

namespace Korvane.LocalWorld.Nickname;

/// <summary>Who knows whom.</summary>
public sealed class FriendshipFeature : WorldFeature
{
    public override void Register(ContainerBuilder builder) => builder.RegisterService<FriendshipKeeper>();
}
