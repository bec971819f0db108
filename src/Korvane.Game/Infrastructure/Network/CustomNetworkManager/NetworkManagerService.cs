using Korvane.Game.Infrastructure.Factory;
using Quillon.Assets;

namespace Korvane.Game.Infrastructure.Network.CustomNetworkManager;

/// <summary>Makes the one network manager of the run. It serves menu and game alike.</summary>
public sealed class NetworkManagerService(AssetReference assetReference, IFactory factory, SceneManager scenes) : IDisposable
{
    /// <summary>Null until <see cref="InitializeAsync"/> is done.</summary>
    public CustomNetworkManager? Instance { get; private set; }

    public async Task InitializeAsync()
    {
        Instance = await factory.InstantiateAndInjectAsync<CustomNetworkManager>(assetReference, parent: null)
            ?? throw new InvalidDataException("The template of the network manager has none on it");
        scenes.Persistent.Add(Instance.Object);
    }

    public void Dispose()
    {
        if (Instance is { IsDestroyed: false } manager)
            factory.ReleaseInstance(manager.Object);
    }
}
