using Korvane.Game.Infrastructure.Interfaces;
using Korvane.Game.Infrastructure.Scope;

namespace Korvane.Game.Infrastructure.ConfigService;

/// <summary>
/// Configurations without the game's start-up, for the gallery and for tests. What isn't listed has the values of its class.
/// </summary>
public sealed class ReadyConfigs(params IEnumerable<object> configs) : IConfigService
{
    private Action? _waiting;

    /// <summary>Whoever asks meanwhile waits for <see cref="Deliver"/>, as during a real start.</summary>
    public bool IsHeldBack { get; set; }

    public void Deliver()
    {
        (var waiting, _waiting, IsHeldBack) = (_waiting, null, false);
        waiting?.Invoke();
    }

    public void GetOnScopeLoaded<T>(EScope scope, Action<T> onLoaded) where T : class
    {
        _waiting += () => onLoaded(configs.OfType<T>().FirstOrDefault() ?? Activator.CreateInstance<T>());
        if (!IsHeldBack)
            Deliver();
    }

    public void GetOnProjectScopeLoaded<T>(Action<T> onLoaded) where T : class => GetOnScopeLoaded(EScope.Project, onLoaded);
    public void GetOnMenuScopeLoaded<T>(Action<T> onLoaded) where T : class => GetOnScopeLoaded(EScope.Menu, onLoaded);
    public void GetOnGameScopeLoaded<T>(Action<T> onLoaded) where T : class => GetOnScopeLoaded(EScope.Game, onLoaded);
    public void SetScopeInitializables(EScope scope, IReadOnlyList<ICustomInitializable> initializables) { }
    public Task InitializeAsync() => Task.CompletedTask;
    public Task LoadMenuScopeAsync() => Task.CompletedTask;
    public Task LoadGameScopeAsync() => Task.CompletedTask;
    public Task WaitGameScopeLoadedAsync(CancellationToken token) => Task.CompletedTask;
    public void ReleaseMenuScope() { }
    public void ReleaseGameScope() { }
}
