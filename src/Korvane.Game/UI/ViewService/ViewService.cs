namespace Korvane.Game.UI.ViewService;

public sealed class ViewService : IViewService, IDisposable
{
    private readonly List<IViewProvider> _loadedProviders = []; // in the order of opening; walked by index, for it may change
    private readonly List<IViewProvider> _providers = [];
    private readonly ViewProviderFactory _viewProviderFactory;
    private bool _isHiding; // a full-screen view that is hidden along with others must not bring them back
    private Type[]? _suppressExcludedTypes; // null while nothing is suppressed
    private List<IViewProvider> _beforeGame = []; // was open when the game of skill began, and still is

    public ViewService(ViewProviderFactory viewProviderFactory)
    {
        _viewProviderFactory = viewProviderFactory;
        viewProviderFactory.Initialize(this, OnProviderCreated);
    }

    public event Action<IViewProvider>? ViewHided;

    public bool IsGamePlayed
    {
        get;
        set
        {
            field = value;
            _beforeGame = value ? [.. _loadedProviders] : [];
            RestoreVisibility();
        }
    }

    public void Dispose()
    {
        foreach (var provider in _loadedProviders.ToArray())
            provider.Hide();
    }

    public void DisplayViews(bool isDisplay, params ReadOnlySpan<Type> excludedTypes)
    {
        if (isDisplay && _isHiding)
            return;

        var wasHiding = _isHiding;
        _isHiding = !isDisplay;
        for (var i = 0; i < _loadedProviders.Count; i++)
        {
            var provider = _loadedProviders[i];
            if (!excludedTypes.Contains(provider.GetType()) && (isDisplay ? IsAllowed(provider) : !provider.IsIgnoreDisplay))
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

    public T GetViewProvider<T>() where T : class, IViewProvider => _viewProviderFactory.GetOrCreate<T>();

    public IViewProvider GetViewProvider(Type type) => _viewProviderFactory.GetOrCreate(type);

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

    public bool CallOff()
    {
        var coming = _providers.Find(static provider => provider is { IsFullscreen: true, IsComing: true });
        coming?.Hide();
        return coming is not null;
    }

    public void CloseWindows() => _loadedProviders.FindAll(static provider => provider.IsFullscreen).ForEach(static window => window.Hide());

    public void CloseMenus() => _loadedProviders.FindAll(static menu => menu.GivesWay).ForEach(static menu => menu.Hide());

    private void OnProviderCreated(IViewProvider provider)
    {
        _providers.Add(provider);
        provider.ShowRequested += OnShowRequested;
        provider.HideRequested += OnHideRequested;
        provider.Hided += () => ViewHided?.Invoke(provider);
    }

    private void OnShowRequested(IViewProvider provider)
    {
        if (provider.IsFullscreen)
            FindFullscreen()?.Hide();
        if (provider.ClosesMenus)
            CloseMenus();
        if (provider.ClosesStages)
            _loadedProviders.FindAll(static stage => stage is { IsFullscreen: true, IsIgnoreDisplay: true }).ForEach(static stage => stage.Hide());
        var above = provider.IsHud ? _loadedProviders.FindIndex(static window => window.IsFullscreen) : -1;
        _loadedProviders.Insert(above < 0 ? _loadedProviders.Count : above, provider);
        RestoreVisibility();
    }

    private void OnHideRequested(IViewProvider provider)
    {
        _loadedProviders.Remove(provider);
        _beforeGame.Remove(provider);
        RestoreVisibility();
    }

    /// <summary>A full-screen view among them hides those before it again, so the order matters.</summary>
    private void RestoreVisibility()
    {
        for (var i = 0; i < _loadedProviders.Count; i++)
            _loadedProviders[i].SetVisible(IsAllowed(_loadedProviders[i]));
    }

    /// <summary>Whoever suppresses the others may have been hidden too, and has to come back to end it.</summary>
    private bool IsAllowed(IViewProvider provider) =>
        _suppressExcludedTypes?.Contains(provider.GetType()) != false && (!IsGamePlayed || IsSeenInGame(provider));

    private bool IsSeenInGame(IViewProvider provider) =>
        provider.IsIgnoreDisplay || (provider.ClosesMenus && !_beforeGame.Contains(provider));

    private IViewProvider? FindFullscreen() =>
        _loadedProviders.Find(static provider => provider is { IsFullscreen: true, IsIgnoreDisplay: false });
}
