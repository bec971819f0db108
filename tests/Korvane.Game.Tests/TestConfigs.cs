/*
 * Stands in for the configuration service in tests that need no loading. All requests end in Give,
 * whatever their scope, and the callback runs before the request returns. Loading is complete from
 * the start, and releasing does nothing.
 */
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Infrastructure.Interfaces;
using Korvane.Game.Infrastructure.Scope;

namespace Korvane.Game.Tests;

/// <summary>Hands out the given configurations at once. Services that ask for others keep their defaults.</summary>
internal sealed class TestConfigs(params object[] configs) : IConfigService
{
    public void GetOnProjectScopeLoaded<T>(Action<T> onLoaded) where T : class => Give(onLoaded);
    public void GetOnMenuScopeLoaded<T>(Action<T> onLoaded) where T : class => Give(onLoaded);
    public void GetOnGameScopeLoaded<T>(Action<T> onLoaded) where T : class => Give(onLoaded);
    public void GetOnScopeLoaded<T>(EScope scope, Action<T> onLoaded) where T : class => Give(onLoaded);
    public Task InitializeAsync() => Task.CompletedTask;
    public Task LoadMenuScopeAsync() => Task.CompletedTask;
    public Task LoadGameScopeAsync() => Task.CompletedTask;
    public Task WaitGameScopeLoadedAsync(CancellationToken token) => Task.CompletedTask;
    public void ReleaseMenuScope() { }
    public void ReleaseGameScope() { }
    /// <summary>
    /// The services are not kept, so a test that needs them started has to call Initialize itself.
    /// </summary>
    public void SetScopeInitializables(EScope scope, IReadOnlyList<ICustomInitializable> initializables) { }

    private void Give<T>(Action<T> onLoaded)
    {
        // Matching goes by run-time type, so a base class or interface matches too. Several
        // matches call back several times in the given order, and none means no call.
        foreach (var config in configs.OfType<T>())
            onLoaded(config);
    }
}
