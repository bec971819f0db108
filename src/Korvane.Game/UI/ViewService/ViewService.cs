using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Infrastructure.Input;
using Korvane.Game.Infrastructure.Scope;

namespace Korvane.Game.UI.ViewService;

public sealed class ViewService : IViewService, IDisposable
{
    private readonly Dictionary<Type, IViewProvider> _providers = [];
    private readonly List<IViewProvider> _loadedProviders = []; // in the order of opening; walked by index, for it may change
    private readonly ViewContext _context;
    private ViewProviderFactoryConfig? _config; // null until the configuration of the scope has arrived
    private bool _isHiding; // a full-screen view that is hidden along with others must not bring them back
    private Type[]? _suppressExcludedTypes; // null while nothing is suppressed

    public ViewService(IConfigService configs, IInputService input, IViewCacheFactory cache, EScope scope)
    {
        _context = new ViewContext(this, cache, input);
        configs.GetOnScopeLoaded<ViewProviderFactoryConfig>(scope, SetConfig);
    }

    public event Action<IViewProvider>? ViewHided;

    public void Dispose()
    {
        foreach (var provider in _loadedProviders.ToArray())
            provider.Hide();
    }

    public void DisplayViews(bool isDisplay, params ReadOnlySpan<Type> excludedTypes)
    {
        if (isDisplay && (_isHiding || _suppressExcludedTypes is not null))
            return;

        var wasHiding = _isHiding;
        _isHiding = !isDisplay;
        for (var i = 0; i < _loadedProviders.Count; i++)
        {
            var provider = _loadedProviders[i];
            if (!excludedTypes.Contains(provider.GetType()) && (isDisplay || !provider.IsIgnoreDisplay))
                provider.SetVisible(isDisplay);
        }

        _isHiding = wasHiding;
    }

    public void SuppressViews(params Type[] excludedTypes)
    {
        _suppressExcludedTypes = excludedTypes;
        RestoreVisibility();
    }

    public void ReleaseViews()
    {
        if (_suppressExcludedTypes is null)
            return;

        _suppressExcludedTypes = null;
        RestoreVisibility();
    }

    public T GetViewProvider<T>() where T : class, IViewProvider => (T)GetViewProvider(typeof(T));

    public IViewProvider GetViewProvider(Type type)
    {
        if (_providers.TryGetValue(type, out var known))
            return known;

        var provider = (IViewProvider)Activator.CreateInstance(type)!;
        provider.Attach(_context);
        provider.ShowRequested += OnShowRequested;
        provider.HideRequested += OnHideRequested;
        provider.Hided += () => ViewHided?.Invoke(provider);
        _providers.Add(type, provider);
        if (_config is not null)
            provider.SetConfig(_config.GetConfig(type));
        return provider;
    }

    public void ShowProviders(params ReadOnlySpan<Type> providerTypes)
    {
        foreach (var type in providerTypes)
            GetViewProvider(type).Show();
    }

    public void HideProviders(params ReadOnlySpan<Type> providerTypes)
    {
        foreach (var type in providerTypes)
            GetViewProvider(type).Hide();
    }

    public bool ContainsFullscreenView() => FindFullscreen() is not null;

    private void SetConfig(ViewProviderFactoryConfig config)
    {
        _config = config;
        foreach (var (type, provider) in _providers.ToArray()) // a screen that opens now may ask for others
            provider.SetConfig(config.GetConfig(type));
    }

    private void OnShowRequested(IViewProvider provider)
    {
        if (provider.IsFullscreen)
            FindFullscreen()?.Hide();
        _loadedProviders.Add(provider);
        RestoreVisibility();
    }

    private void OnHideRequested(IViewProvider provider)
    {
        _loadedProviders.Remove(provider);
        RestoreVisibility();
    }

    /// <summary>A full-screen view among them hides those before it again, so the order matters.</summary>
    private void RestoreVisibility()
    {
        for (var i = 0; i < _loadedProviders.Count; i++)
            _loadedProviders[i].SetVisible(_suppressExcludedTypes?.Contains(_loadedProviders[i].GetType()) ?? true);
    }

    private IViewProvider? FindFullscreen() =>
        _loadedProviders.Find(static provider => provider is { IsFullscreen: true, IsIgnoreDisplay: false });
}
