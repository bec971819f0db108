/*
 * Answers requests for configurations in tests: those made before Deliver wait in a list and are
 * called back then, later ones at once. The scope makes no difference, and loading and releasing
 * scopes do nothing.
 */
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Infrastructure.Interfaces;
using Korvane.Game.Infrastructure.Scope;

namespace Korvane.Game.Tests.Views;

/// <summary>Hands out configurations, or the values of their classes, from <see cref="Deliver"/> on.</summary>
internal sealed class TestConfigs(params object[] configs) : IConfigService
{
    private readonly List<Action> _waiting = [];
    private bool _isDelivered;

    public void Deliver()
    {
        // Set before the callbacks run, so a request made inside one is answered at once and does
        // not change the list during ForEach, which would throw.
        _isDelivered = true;
        _waiting.ForEach(give => give());
    }

    public void GetOnScopeLoaded<T>(EScope scope, Action<T> onLoaded) where T : class
    {
        // Takes the first given object of the type T, or else makes one, which needs a constructor
        // without parameters.
        void Give() => onLoaded(configs.OfType<T>().FirstOrDefault() ?? Activator.CreateInstance<T>());
        if (_isDelivered)
            Give();
        else
            _waiting.Add(Give);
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
