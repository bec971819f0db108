/*
 * Stores the loaded configs of a scope by their class and serves callbacks that ask for them. The
 * order is LoadAsync, ApplyConfigs, InitializeAll: load the assets, deliver them to the waiting
 * callbacks, then start the services. Requests made before that are queued, and later ones are
 * answered at once, as IsLoaded decides. Release empties everything and makes a load still under
 * way fail, after which the provider can be loaded again.
 */
using Korvane.Game.Infrastructure.AssetManagement;
using Korvane.Game.Infrastructure.Interfaces;
using Quillon.Assets;
using Quillon.Tasks;

namespace Korvane.Game.Infrastructure.ConfigService;

/// <summary>The configuration of one scope, and the services that wait for it.</summary>
internal sealed class ServiceConfigsProvider(IAssetProvider assets, FrameTasks tasks)
{
    private readonly Dictionary<Type, object> _servicesConfigs = [];
    private readonly List<ICustomInitializable> _initializables = [];
    private readonly List<(Type Type, Action Deliver)> _configSetters = [];
    private IReadOnlyList<AssetReference>? _servicesConfigsRefs;
    /// <summary>
    /// Counted rather than flagged, so that an old load notices a release even if a new load has
    /// begun since.
    /// </summary>
    private int _releases;

    public bool IsLoaded { get; private set; }

    public void SetInitializables(IReadOnlyList<ICustomInitializable> initializables)
    {
        _initializables.Clear();
        _initializables.AddRange(initializables);
        // Services that come after loading have missed InitializeAll and are started here.
        if (IsLoaded)
            InitializeAll();
    }

    public void GetOnLoaded<T>(Action<T> onLoaded) where T : class
    {
        // A missing config throws straight to a late caller; for a queued one the lookup happens
        // at delivery, where Run logs the failure.
        if (IsLoaded)
            onLoaded(Get<T>());
        else
            _configSetters.Add((typeof(T), () => onLoaded(Get<T>())));
    }

    /// <summary>
    /// Finds a config by its exact class only; asking for a base class or an interface fails.
    /// </summary>
    public T Get<T>() where T : class => _servicesConfigs.TryGetValue(typeof(T), out var config)
        ? (T)config
        : throw new InvalidOperationException(
            $"Config {typeof(T).Name} is not loaded, add its asset to the configs container of the scope: " +
            "without it no service of the scope will be initialized");

    /// <summary>Takes a frame at least, so that all services of the scope have started. A release cancels it.</summary>
    public async Task LoadAsync(IReadOnlyList<AssetReference> references)
    {
        _servicesConfigsRefs = references;
        IsLoaded = false;
        var releases = _releases;
        // Loading starts before the frame is awaited, so both run side by side.
        var loading = Task.WhenAll(references.Select(assets.Load<object>));
        await tasks.NextFrame();
        var configs = await loading;
        if (releases != _releases)
            throw new OperationCanceledException("The scope has ended meanwhile");

        // Of two assets of the same class the later in the list wins.
        foreach (var config in configs)
            _servicesConfigs[config!.GetType()] = config;
    }

    public void ApplyConfigs()
    {
        IsLoaded = true; // first, so that a callback may ask for more
        // Setters stay listed until Release, so another load without one delivers to them again.
        for (var i = 0; i < _configSetters.Count; i++)
            Run(_configSetters[i].Deliver, $"A service did not get its {_configSetters[i].Type.Name}");
    }

    public void InitializeAll()
    {
        // Goes by index because an initializer may change the list, which would make a foreach
        // throw.
        for (var i = 0; i < _initializables.Count; i++)
            Run(_initializables[i].Initialize, $"{_initializables[i].GetType().Name} did not start");
    }

    public void Release()
    {
        _releases++;
        IsLoaded = false;
        _servicesConfigs.Clear();
        _configSetters.Clear();
        _initializables.Clear();
        // LoadAsync notes the references before it waits, so those of an unfinished load are
        // released too. Clearing them afterwards keeps a second Release from giving back the same
        // handles.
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
