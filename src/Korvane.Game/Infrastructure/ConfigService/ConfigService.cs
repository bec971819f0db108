/*
 * Loads configuration assets for the project, menu and game scopes and passes them to the services
 * waiting for them. Each scope has its own ServiceConfigsProvider, which holds its configs,
 * callbacks and initializables; this class picks the provider and sets the order of the steps.
 * InitializeAsync must come first, because it loads the container that names the assets of all
 * three scopes. Menu and game can then be loaded and released on their own, while the project
 * scope lasts until Dispose.
 */
using Korvane.Game.Core.Inventory;
using Korvane.Game.Infrastructure.AssetManagement;
using Korvane.Game.Infrastructure.Interfaces;
using Korvane.Game.Infrastructure.Scope;
using Quillon.Assets;
using Quillon.Tasks;

namespace Korvane.Game.Infrastructure.ConfigService;

public sealed class ConfigService(IAssetProvider assets, FrameTasks tasks, AssetReference containerRef)
    : IConfigService, IInventoryItemsConfigService, IDisposable
{
    private readonly ServiceConfigsProvider _projectScopeProvider = new(assets, tasks);
    private readonly ServiceConfigsProvider _menuScopeProvider = new(assets, tasks);
    private readonly ServiceConfigsProvider _gameScopeProvider = new(assets, tasks);
    /// <summary>
    /// Empty until InitializeAsync replaces it; a menu or game scope loaded earlier would find no
    /// references.
    /// </summary>
    private ConfigsContainer _container = new();
    private Dictionary<uint, InventoryItemConfig> _inventoryItemConfigs = [];

    public async Task InitializeAsync()
    {
        _container = await assets.Load<ConfigsContainer>(containerRef)
            ?? throw new InvalidDataException("The list of configurations is of another class");
        await _projectScopeProvider.LoadAsync(_container.ProjectScopeConfigsRefs);
        // Items are loaded before the callbacks and initializers run, so that project services can
        // already look them up there. That is why LoadAsync below isn't used for this scope. Two
        // items with the same id make ToDictionary throw and stop the start.
        _inventoryItemConfigs = (await assets.LoadConfigs<InventoryItemConfig>(Constants.AddressableLabelNames.InventoryItem))
            .ToDictionary(item => item.Id);
        _projectScopeProvider.ApplyConfigs();
        _projectScopeProvider.InitializeAll();
    }

    public Task LoadMenuScopeAsync() => LoadAsync(_menuScopeProvider, _container.MenuScopeConfigsRefs);

    public Task LoadGameScopeAsync() => LoadAsync(_gameScopeProvider, _container.GameScopeConfigsRefs);

    public void ReleaseMenuScope() => _menuScopeProvider.Release();

    public void ReleaseGameScope() => _gameScopeProvider.Release();

    public void GetOnProjectScopeLoaded<T>(Action<T> onLoaded) where T : class => _projectScopeProvider.GetOnLoaded(onLoaded);

    public void GetOnMenuScopeLoaded<T>(Action<T> onLoaded) where T : class => _menuScopeProvider.GetOnLoaded(onLoaded);

    public void GetOnGameScopeLoaded<T>(Action<T> onLoaded) where T : class => _gameScopeProvider.GetOnLoaded(onLoaded);

    /// <summary>
    /// For a scope without a provider the callback is dropped and never called.
    /// </summary>
    public void GetOnScopeLoaded<T>(EScope scope, Action<T> onLoaded) where T : class =>
        ProviderOf(scope)?.GetOnLoaded(onLoaded);

    public void SetScopeInitializables(EScope scope, IReadOnlyList<ICustomInitializable> initializables) =>
        ProviderOf(scope)?.SetInitializables(initializables);

    /// <summary>
    /// Until InitializeAsync has loaded the items, each id gives null.
    /// </summary>
    public InventoryItemConfig? GetInventoryItemConfig(uint id) => _inventoryItemConfigs.GetValueOrDefault(id);

    public IReadOnlyCollection<InventoryItemConfig> GetAllInventoryItemConfigs() => _inventoryItemConfigs.Values;

    /// <summary>
    /// IsLoaded turns true before the scope's callbacks and initializers run, and false again on
    /// release.
    /// </summary>
    public Task WaitGameScopeLoadedAsync(CancellationToken token) =>
        tasks.Until(() => _gameScopeProvider.IsLoaded, token: token).AsTask();

    public void Dispose()
    {
        // Covers the project scope and the container only; menu and game are released by their own
        // methods.
        _projectScopeProvider.Release();
        assets.ReleaseCachedHandle(containerRef);
    }

    private static async Task LoadAsync(ServiceConfigsProvider provider, IReadOnlyList<AssetReference> references)
    {
        // Throws if the scope is released meanwhile, so the two steps below don't run for a scope
        // that has ended.
        await provider.LoadAsync(references);
        // Values go out before initialization, so that Initialize can already read them.
        provider.ApplyConfigs();
        provider.InitializeAll();
    }

    private ServiceConfigsProvider? ProviderOf(EScope scope) => scope switch
    {
        EScope.Project => _projectScopeProvider,
        EScope.Game => _gameScopeProvider,
        EScope.Menu => _menuScopeProvider,
        _ => null,
    };
}
