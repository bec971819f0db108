using Autofac;
using Korvane.Game.Infrastructure.Network.CustomNetworkManager;

namespace Korvane.Game.Infrastructure.Scope;

/// <summary>For a scene that can also be opened by itself: the client's services come only when there is a network manager.</summary>
public sealed class CombinedScope(BaseScope clientScope, NetworkManagerService network) : BaseScope
{
    protected override void Register(ContainerBuilder builder)
    {
        if (network.Instance is not null)
            Register(clientScope, builder);
    }
}
