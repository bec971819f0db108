/*
 * Defines two scenes and leads from the first to the second. The first holds only an object with
 * this component; once started, it waits, asks for its services, starts the network client and
 * loads the second scene. That one holds a Bootstrapper and whatever the caller's action adds.
 * Define has to run before either scene is loaded.
 */
using Korvane.Game.Infrastructure;
using Korvane.Game.Infrastructure.Bootstrap;
using Korvane.Game.Infrastructure.Network.CustomNetworkManager;
using Korvane.Game.Infrastructure.RequestInject;
using Quillon;

namespace Korvane;

/// <summary>Connects to the world, then shows one of everything that the renderer can draw.</summary>
public sealed class ShadersSceneHost : Component
{
    public const string Scene = "Shaders";

    private const string Representatives = "Shader_Audit_Representatives";
    private const float WaitSeconds = 3;

    private NetworkManagerService _networkManagerService = null!; // asked for before the first use
    private ISceneLoader _sceneLoader = null!;

    /// <param name="addRepresentatives">Fills the active scene.</param>
    public static void Define(Host host, Action addRepresentatives)
    {
        host.Scenes.Define(Scene, scene =>
        {
            var start = new GameObject(Scene);
            start.Add<ShadersSceneHost>();
            scene.Add(start);
        });
        host.Scenes.Define(Representatives, scene =>
        {
            var guard = new GameObject(nameof(Bootstrapper));
            guard.Add<Bootstrapper>();
            scene.Add(guard);
            addRepresentatives();
        });
    }

    public void Construct(NetworkManagerService networkManagerService, ISceneLoader sceneLoader) =>
        (_networkManagerService, _sceneLoader) = (networkManagerService, sceneLoader);

    protected override void OnStarted() => StartAsync(Object.LifeToken).Forget();

    private async Task StartAsync(CancellationToken token)
    {
        // The wait hangs on the life token of the object, so the client isn't started for an
        // object that went away meanwhile.
        await Host.Tasks.Delay(WaitSeconds, token);
        // Both fields are null until Construct has run, so this has to stay ahead of the lines
        // that use them.
        RequestInjectUtils.RequestInject(this);
        _networkManagerService.Instance!.StartClient();
        _sceneLoader.LoadAddressable(Representatives);
    }
}
