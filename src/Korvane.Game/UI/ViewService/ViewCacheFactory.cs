using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Infrastructure.Factory;
using Korvane.Game.UI.GameViews;
using Quillon.Assets;
using Quillon.Interface;

namespace Korvane.Game.UI.ViewService;

public sealed class ViewCacheFactory : IViewCacheFactory, IDisposable
{
    private readonly IFactory _factory;
    private readonly GameObject _viewParent = new("Views");
    private readonly OrderedDictionary<Type, BaseView> _viewCache = []; // by the class of the provider
    private readonly Dictionary<Type, Task<BaseView>> _creations = []; // a preload and a show may want the same view
    private readonly HashSet<Type> _awaited = []; // by a provider that wants to show them
    private readonly HashSet<Type> _alwaysCached = [];
    private readonly ProjectConfig<ViewCacheFactoryConfig> _config;
    private readonly InterfaceSystem _screens;

    public ViewCacheFactory(IFactory factory, ProjectConfig<ViewCacheFactoryConfig> config, SceneManager scenes, InterfaceSystem screens)
    {
        (_factory, _config, _screens) = (factory, config, screens);
        scenes.Persistent.Add(_viewParent);
    }

    public void Dispose() => _viewParent.Destroy();

    public void AddAlwaysCached(Type viewType) => _alwaysCached.Add(viewType);

    public async Task<T> LoadAndCreateView<T>(Type providerType, AssetReference reference) where T : BaseView
    {
        if (_viewCache.TryGetValue(providerType, out var view))
        {
            view.Activate();
            return (T)view;
        }

        _awaited.Add(providerType);
        _screens.IsScreenComing = true;
        try
        {
            view = await CreateAsync<T>(providerType, reference);
        }
        finally
        {
            _awaited.Remove(providerType);
            _screens.IsScreenComing = _awaited.Count > 0;
        }

        view.Activate();
        Trim();
        return (T)view;
    }

    public async Task PreloadView<T>(Type providerType, AssetReference reference, CancellationToken token) where T : BaseView
    {
        if (_viewCache.ContainsKey(providerType))
            return;

        var view = await CreateAsync<T>(providerType, reference);
        if (token.IsCancellationRequested && !view.IsActive && !_awaited.Contains(providerType))
            ReleaseView(providerType);
    }

    public void ReleaseView(Type providerType)
    {
        if (_viewCache.Remove(providerType, out var view))
            _factory.ReleaseInstance(view.Object);
    }

    private async Task<BaseView> CreateAsync<T>(Type providerType, AssetReference reference) where T : BaseView
    {
        if (_creations.TryGetValue(providerType, out var running))
            return await running;

        try
        {
            return await (_creations[providerType] = InstantiateAsync<T>(providerType, reference));
        }
        finally
        {
            _creations.Remove(providerType);
        }
    }

    private async Task<BaseView> InstantiateAsync<T>(Type providerType, AssetReference reference) where T : BaseView
    {
        _viewParent.LifeToken.ThrowIfCancellationRequested();
        var view = await _factory.InstantiateAndInjectAsync<T>(reference, _viewParent)
            ?? throw new InvalidDataException($"The template of {typeof(T).Name} makes something else");
        if (_viewParent.IsDestroyed) // the scope ended meanwhile
        {
            _factory.ReleaseInstance(view.Object);
            throw new OperationCanceledException();
        }

        view.Deactivate();
        _viewCache.Add(providerType, view);
        return view;
    }

    /// <summary>Closed views go, the oldest first.</summary>
    private void Trim()
    {
        for (var i = 0; i < _viewCache.Count && _viewCache.Count > _config.Value.CacheSize;)
        {
            var (providerType, view) = _viewCache.GetAt(i);
            if (view.IsActive || _alwaysCached.Contains(view.GetType()))
                i++;
            else
                ReleaseView(providerType);
        }
    }
}
