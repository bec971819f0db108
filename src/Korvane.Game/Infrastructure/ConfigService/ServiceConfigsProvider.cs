using Korvane.Game.Infrastructure.AssetManagement;
using Korvane.Game.Infrastructure.Interfaces;
using Quillon;
using Quillon.Assets;

namespace Korvane.Game.Infrastructure.ConfigService;

/// <summary>The configuration of one scope, and the services that wait for it.</summary>
internal sealed class ServiceConfigsProvider(IAssetProvider assets)
{
    private readonly Dictionary<Type, object> _servicesConfigs = [];
    private readonly List<ICustomInitializable> _initializables = [];
    private readonly List<Action> _configSetters = [];
    private IReadOnlyList<AssetReference>? _servicesConfigsRefs;

    public bool IsLoaded { get; private set; }

    public void SetInitializables(IReadOnlyList<ICustomInitializable> initializables)
    {
        _initializables.Clear();
        _initializables.AddRange(initializables);
        if (IsLoaded)
            InitializeAll();
    }

    public void GetOnLoaded<T>(Action<T> onLoaded) where T : class
    {
        if (IsLoaded)
            onLoaded(Get<T>());
        else
            _configSetters.Add(() => onLoaded(Get<T>()));
    }

    public T Get<T>() where T : class => _servicesConfigs.TryGetValue(typeof(T), out var config)
        ? (T)config
        : throw new InvalidOperationException(
            $"Config {typeof(T).Name} is not loaded, add its asset to the configs container of the scope: " +
            "without it no service of the scope will be initialized");

    public async Task LoadAsync(IReadOnlyList<AssetReference> references)
    {
        _servicesConfigsRefs = references;
        IsLoaded = false;
        foreach (var config in await Task.WhenAll(references.Select(assets.Load<object>)))
            _servicesConfigs[config!.GetType()] = config;
    }

    public void ApplyConfigs()
    {
        IsLoaded = true; // first, so that a callback may ask for more
        for (var i = 0; i < _configSetters.Count; i++)
            Run(_configSetters[i], "A service did not get its configuration");
    }

    public void InitializeAll()
    {
        for (var i = 0; i < _initializables.Count; i++)
            Run(_initializables[i].Initialize, $"{_initializables[i].GetType().Name} did not start");
    }

    public void Release()
    {
        IsLoaded = false;
        _servicesConfigs.Clear();
        _configSetters.Clear();
        _initializables.Clear();
        foreach (var reference in _servicesConfigsRefs ?? [])
            assets.ReleaseCachedHandle(reference);
        _servicesConfigsRefs = null;
    }

    /// <summary>One that fails doesn't keep the others from theirs.</summary>
    private static void Run(Action action, string onFault)
    {
        try
        {
            action();
        }
        catch (Exception e)
        {
            Log.Error(onFault, e);
        }
    }
}
