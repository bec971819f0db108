using Autofac;
using Quillon.Scopes;

namespace Korvane.LocalWorld.Infrastructure.Players;

/// <summary>What players begin with, and what they hold in their hands.</summary>
public sealed class PlayersFeature : WorldFeature
{
    public override void Register(ContainerBuilder builder)
    {
        builder.RegisterService<FirstState>();
        builder.RegisterService<HandWords>();
        builder.RegisterService<PaceKeeper>();
    }
}
