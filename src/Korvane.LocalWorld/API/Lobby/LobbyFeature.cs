using Autofac;
using Quillon.Scopes;

namespace Korvane.LocalWorld.API.Lobby;

/// <summary>What the menu shows of the world: servers and the paper.</summary>
public sealed class LobbyFeature : WorldFeature
{
    public override void Register(ContainerBuilder builder)
    {
        builder.RegisterService<ServerKeeper>();
        builder.RegisterService<NewsKeeper>();
    }
}
