using Korvane.Game.Core.Data;
using Korvane.Game.Core.SkySystem;
using Korvane.Game.Core.Teleport;
using Korvane.Game.Infrastructure.Curtain;
using Korvane.Game.Infrastructure.Dimension;
using Korvane.Game.Infrastructure.Extensions;
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Quillon.Scopes;

namespace Korvane.Game.Infrastructure.Interiors;

/// <summary>
/// The rooms that the server sends the player to. They are scenes of their own, deep below the place they belong to, and
/// there is one at a time. No sun shines there.
/// </summary>
public sealed class InteriorService(
    ISceneLoader sceneLoader, ICurtainService curtainService, SkySystemService sky, Own<INetworkCommonProvider> common)
    : IScopeStart, IDisposable
{
    /// <summary>Metres below the place that the server names, out of sight of the city.</summary>
    private const float Depth = 300;

    private readonly Dictionary<EDimensionType, IInteriorHandler> _handlers = [];
    private CancellationTokenSource? _loading; // null when no load may go on
    private IInteriorHandler? _inside; // of the room that the server has named last; null in the street
    private Scene? _interiorScene;
    private string _address = ""; // of the room that stands or is wanted
    private int _loads;

    public bool IsInteriorLoaded => _interiorScene is { IsLoaded: true };

    /// <summary>Even the room of the highest house lies far deeper than the bottom of the sea.</summary>
    public static bool IsIndoors(Vector3 position) => position.Y < -Depth / 4;

    public void OnScopeStart()
    {
        common.Follow(line => line.InteriorChanged += OnInteriorChanged, line => line.InteriorChanged -= OnInteriorChanged);
        common.Follow(line => line.TeleportStarted += OnTeleportStarted, line => line.TeleportStarted -= OnTeleportStarted);
    }

    public void Dispose()
    {
        _loading = _loading.CancelToNull();
    }

    public void RegisterHandler(EDimensionType dimensionType, IInteriorHandler handler) => _handlers.Add(dimensionType, handler);

    /// <summary>The callback gets the component that leads the room; it is not called when the load fails.</summary>
    public void LoadInterior<T>(string address, Vector3 worldPosition, Action<T>? loaded = null) where T : Component =>
        LoadAndTellAsync(address, worldPosition, loaded).Forget();

    /// <param name="worldPosition">The place in the city that the room belongs to; without one it stays where it was built.</param>
    /// <param name="prepare">What else has to be ready before the curtain goes up.</param>
    public async Task<T> LoadInteriorAsync<T>(string address, Vector3? worldPosition = null, Func<T, Task>? prepare = null)
        where T : Component
    {
        UnloadInterior();
        _loading = _loading.CancelToNew();
        var token = _loading.Token;
        _address = address;
        _loads++;
        try
        {
            await curtainService.ShowAsync(isBrief: true);
            var scene = await sceneLoader.LoadAddressableAdditiveAsync(address, curtainService.ReportProgress);
            if (token.IsCancellationRequested)
            {
                if (scene is not null && (_loading is null || _address != address)) // a newer load of the same room shares the scene
                    sceneLoader.UnloadAddressable(address, scene);
                token.ThrowIfCancellationRequested();
            }

            _interiorScene = scene;
            var interior = scene!.GetRootComponent<T>();
            if (worldPosition is { } position)
                Place(interior.Object.Root, position - new Vector3(0, Depth, 0));
            if (prepare is not null)
                await prepare(interior);
            token.ThrowIfCancellationRequested(); // or the sun would go out over the street
            ToggleMainLight(false);
            return interior;
        }
        finally
        {
            // Whatever has happened, nobody stays behind the curtain.
            if (--_loads == 0)
                curtainService.Hide();
        }
    }

    public void UnloadInterior()
    {
        _loading = _loading.CancelToNull();
        if (_interiorScene is not { IsLoaded: true } scene)
            return;

        _interiorScene = null;
        sceneLoader.UnloadAddressable(_address, scene);
        ToggleMainLight(true); // now and not when it has gone, which may be after the next room has come
    }

    public void ToggleMainLight(bool isActive) => sky.ToggleLight(isActive);

    private static void Place(GameObject room, Vector3 position)
    {
        room.Active = false; // what never moves is drawn where it was switched on
        room.Transform.Position = position;
        room.Active = true;
    }

    private async Task LoadAndTellAsync<T>(string address, Vector3 worldPosition, Action<T>? loaded) where T : Component =>
        loaded?.Invoke(await LoadInteriorAsync<T>(address, worldPosition));

    /// <summary>A room that is still on its way would fetch the player back.</summary>
    private void OnTeleportStarted(PointData target, bool withVehicle) => _loading = _loading.CancelToNull();

    private void OnInteriorChanged(InteriorData data)
    {
        var (handler, left) = (_handlers.GetValueOrDefault(data.Type), _inside);
        _inside = string.IsNullOrEmpty(data.SceneName) ? null : handler;
        if (!string.IsNullOrEmpty(data.SceneName))
        {
            if (left != handler)
                left?.InteriorExit(); // straight into a cell, say
            handler?.InteriorEnter(data);
            return;
        }

        handler?.InteriorExit();
        if (handler is { KeepLoadedOnExit: true })
            ToggleMainLight(true);
        else
            UnloadInterior();
    }
}
