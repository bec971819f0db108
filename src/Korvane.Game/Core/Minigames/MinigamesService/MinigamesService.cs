using Korvane.Game.Infrastructure.Factory;
using Korvane.Game.UI.ViewService;
using Quillon.Assets;

namespace Korvane.Game.Core.Minigames.MinigamesService;

/// <summary>Small games of skill over the picture, one at a time. The HUD makes room for them.</summary>
public interface IMinigamesService
{
    /// <summary>
    /// Returns at once. One that runs already is lost by this. A game that can't be loaded is lost too, so that whoever
    /// waits for it always gets an answer.
    /// </summary>
    /// <param name="minigamePrefabRef">Its template carries a <see cref="MinigameBase"/>. Nothing happens without one.</param>
    /// <param name="minigameResultHandler">Hears whether it was won, while the game is still there.</param>
    void StartMinigame(AssetReference minigamePrefabRef, Action<bool> minigameResultHandler, IMinigameParameters? parameters = null);

    /// <summary>Ends the running game, or the one that is loading, without an outcome.</summary>
    void StopMinigame();
}

public sealed class MinigamesService(IViewService viewService, IFactory factory) : IMinigamesService
{
    private MinigameBase? _currentMinigame; // null while none is played
    private Action<bool>? _minigameResultHandler; // also while the game loads
    private int _starts; // a game that arrives late is no longer wanted

    public void StartMinigame(AssetReference minigamePrefabRef, Action<bool> minigameResultHandler, IMinigameParameters? parameters = null)
    {
        if (!minigamePrefabRef.IsValid)
            return;

        if (_minigameResultHandler is not null)
            OnGameFinished(false);
        _minigameResultHandler = minigameResultHandler;
        StartAsync(minigamePrefabRef, parameters, ++_starts).Forget();
    }

    public void StopMinigame()
    {
        _starts++;
        _minigameResultHandler = null;
        if (_currentMinigame is { } minigame)
        {
            _currentMinigame = null;
            minigame.GameFinished -= OnGameFinished;
            if (!minigame.IsDestroyed)
            {
                minigame.StopMinigame();
                factory.ReleaseInstance(minigame.Object);
            }
        }

        viewService.IsGamePlayed = false;
    }

    private async Task StartAsync(AssetReference reference, IMinigameParameters? parameters, int start)
    {
        MinigameBase? minigame = null;
        try
        {
            minigame = await factory.InstantiateAndInjectAsync<MinigameBase>(reference, parent: null);
        }
        catch (Exception e) // whatever the asset's fault is, somebody waits for the outcome
        {
            Log.Error($"Minigame {reference} could not be loaded", e);
        }

        if (start != _starts)
        {
            factory.ReleaseInstance(minigame?.Object);
            return;
        }

        if (minigame is null)
        {
            OnGameFinished(false);
            return;
        }

        _currentMinigame = minigame;
        viewService.IsGamePlayed = true;
        minigame.GameFinished += OnGameFinished;
        minigame.StartMinigame(parameters);
    }

    /// <summary>Whoever has asked hears it before the game is taken away, and may start the next one at once.</summary>
    private void OnGameFinished(bool win)
    {
        var (start, handler) = (_starts, _minigameResultHandler);
        _minigameResultHandler = null;
        handler?.Invoke(win);
        if (start == _starts)
            StopMinigame();
    }
}
