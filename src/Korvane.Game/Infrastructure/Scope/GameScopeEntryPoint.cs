using Korvane.Game.Core.PlayerSpawn;
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Infrastructure.Curtain;
using Korvane.Game.Infrastructure.Network.Disconnect;
using Korvane.Game.Infrastructure.Utils;
using Korvane.Game.Infrastructure.WorldStreaming;
using Quillon.Network;
using Quillon.Scopes;
using Quillon.Tasks;

namespace Korvane.Game.Infrastructure.Scope;

/// <summary>
/// Prepares the city and asks the server for a place in it. Whenever the connection ends, the player is back in the menu.
/// </summary>
public sealed class GameScopeEntryPoint(
    ProjectScopeEntryPoint project, IConfigService configs, ShaderUtils shaders, NetworkClient client,
    PlayerSpawnService spawn, StreamingAssetManagerService streaming, DisconnectReasonHolder reasons, ReturnToMenuService menu, FrameTasks tasks,
    ICurtainService curtain)
    : IScopeStart, IDisposable
{
    private readonly CancellationTokenSource _end = new();

    public void OnScopeStart()
    {
        client.Scene = client.Host.Scenes.Active; // a stage may be the active one while somebody arrives
        client.Disconnected += Leave;
        tasks.Detach(EnterAsync(_end.Token));
    }

    public void Dispose()
    {
        _end.Cancel();
        _end.Dispose();
        client.Disconnected -= Leave;
        client.Scene = null;
        configs.ReleaseGameScope();
    }

    private async Task EnterAsync(CancellationToken token)
    {
        try
        {
            await project.WaitInitializationAsync(token);
            await Task.WhenAll(shaders.WarmUpShaders(token), configs.LoadGameScopeAsync());
        }
        catch (Exception e) when (!token.IsCancellationRequested)
        {
            Log.Warning("The city could not be prepared", e);
            reasons.SetIfEmpty(EDisconnectReason.DataLoadFailed);
            client.Disconnect();
        }

        // On a first start the city may come later than all else, and whoever is spawned without it falls.
        if (!await tasks.Until(() => (client.IsAuthenticated && client.Scene is not { IsLoaded: false }) || !client.IsActive, token: token).Quietly())
            return;

        if (!client.IsAuthenticated)
        {
            Leave();
            return;
        }

        if (!client.IsReady)
            client.Ready();
        spawn.RequestSpawn();
        if (!await tasks.Until(() => !curtain.IsShown, token: token).Quietly())
            return;

        streaming.ExpectPlayer();
        await shaders.WarmUpAside(curtain, token);
    }

    private void Leave()
    {
        client.Disconnected -= Leave;
        reasons.SetIfEmpty(EDisconnectReason.ConnectionLost);
        menu.Return();
    }
}
