using Korvane.Game.Infrastructure.Interfaces;
using Korvane.Game.Infrastructure.Scope;

namespace Korvane.Game.Infrastructure.ConfigService;

/// <summary>
/// Hands tuning values to the services that asked for them in their constructors, and then initializes these services.
/// </summary>
public interface IConfigService
{
    Task InitializeAsync();
    Task LoadMenuScopeAsync();
    Task LoadGameScopeAsync();
    void ReleaseMenuScope();
    void ReleaseGameScope();
    void GetOnProjectScopeLoaded<T>(Action<T> onLoaded) where T : class;
    void GetOnMenuScopeLoaded<T>(Action<T> onLoaded) where T : class;
    void GetOnGameScopeLoaded<T>(Action<T> onLoaded) where T : class;
    void SetScopeInitializables(EScope scope, IReadOnlyList<ICustomInitializable> initializables);
    Task WaitGameScopeLoadedAsync(CancellationToken token);
    void GetOnScopeLoaded<T>(EScope scope, Action<T> onLoaded) where T : class;
}
