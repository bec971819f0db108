/*
 * Hands out the game's configuration at once, so that code waiting for a scope to load can run in
 * a scenario without any loading.
 */
using Korvane.Content.Delivery;
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Infrastructure.Interfaces;
using Korvane.Game.Infrastructure.Scope;

namespace Korvane.Scenarios;

/// <summary>The game's own configuration, there from the start.</summary>
internal sealed class ReadyConfigs : IConfigService
{
    /// <summary>
    /// The scope is ignored: project configs come first, then game configs, whichever was asked
    /// for. The callback runs before this returns, once for each config of type T, and not at all
    /// when there is none.
    /// </summary>
    public void GetOnScopeLoaded<T>(EScope scope, Action<T> onLoaded) where T : class
    {
        foreach (var config in GameConfigs.Project.Concat(GameConfigs.Game).OfType<T>())
            onLoaded(config);
    }

    public void GetOnProjectScopeLoaded<T>(Action<T> onLoaded) where T : class => GetOnScopeLoaded(EScope.Project, onLoaded);
    public void GetOnMenuScopeLoaded<T>(Action<T> onLoaded) where T : class => GetOnScopeLoaded(EScope.Menu, onLoaded);
    public void GetOnGameScopeLoaded<T>(Action<T> onLoaded) where T : class => GetOnScopeLoaded(EScope.Game, onLoaded);
    public void SetScopeInitializables(EScope scope, IReadOnlyList<ICustomInitializable> initializables) { }
    public Task InitializeAsync() => Task.CompletedTask;
    public Task LoadMenuScopeAsync() => Task.CompletedTask;
    public Task LoadGameScopeAsync() => Task.CompletedTask;
    public Task WaitGameScopeLoadedAsync(CancellationToken token) => Task.CompletedTask;
    /// <summary>
    /// Releasing does nothing, so configs can still be had afterwards.
    /// </summary>
    public void ReleaseMenuScope() { }
    public void ReleaseGameScope() { }
}
