using Autofac;
using Quillon.Scopes;

namespace Korvane.LocalWorld.Players;

/// <summary>What players know of each other and hold in their hands.</summary>
public sealed class PlayersFeature : WorldFeature
{
    public override void Register(ContainerBuilder builder)
    {
        builder.RegisterService<FirstState>();
        builder.RegisterService<HandWords>();
        builder.RegisterService<PaceKeeper>();
        builder.RegisterService<FriendshipKeeper>();
    }
}
