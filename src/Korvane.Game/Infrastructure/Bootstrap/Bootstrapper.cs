using Quillon.Network;

namespace Korvane.Game.Infrastructure.Bootstrap;

/// <summary>For scenes that make no sense on their own: without a connection they give way to the start panel.</summary>
public sealed class Bootstrapper : Component
{
    protected override void OnStarted()
    {
        var isOffline = Host.Scenes.Find<NetworkManager>() is null or { Mode: NetworkMode.Offline };
        if (isOffline && Host.Scenes.Active.Name != Constants.Scene.Bootstrap)
            Host.Scenes.Load(Constants.Scene.Bootstrap);
    }
}
