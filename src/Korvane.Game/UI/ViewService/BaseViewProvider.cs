using Korvane.Game.UI.GameViews;
using Quillon;

namespace Korvane.Game.UI.ViewService;

/// <summary>Loads, shows, hides and unloads one screen. Most screens need no more than a class that names their view.</summary>
public abstract class BaseViewProvider<TView> : IViewProvider where TView : BaseView, new()
{
    private ViewProviderConfig? _config; // null until the configuration of the scope has arrived
    private State _state;
    private bool _isWanted; // the last wish, which may have to wait

    private enum State
    {
        Idle,
        Loading,
        Shown,
        Hiding,
    }

    public event Action<IViewProvider>? ShowRequested;
    public event Action<IViewProvider>? HideRequested;
    public event Action? Ready;
    public event Action? Hided;
    public event Action? Hiding;

    /// <summary>Null while the screen is closed.</summary>
    public TView? View { get; private set; }

    public bool IsReady => _state == State.Shown;
    public bool IsFullscreen => _config is { IsFullscreen: true };
    public bool IsIgnoreDisplay => _config is { IsDisplayIgnore: true };

    protected ViewContext Context { get; private set; } = null!; // Attach comes before any other call

    public void Attach(ViewContext context) => Context = context;

    public BaseView? GetBaseView() => View;

    public void SetConfig(ViewProviderConfig config)
    {
        _config = config;
        if (config.IsAlwaysCached)
            Context.Cache.AddAlwaysCached(typeof(TView));
        Continue();
    }

    public void Show()
    {
        _isWanted = true;
        if (_state == State.Hiding)
            View?.FinishAnimation();
        Continue();
    }

    public void Hide()
    {
        _isWanted = false;
        Continue();
    }

    public virtual void SetVisible(bool isDisplay)
    {
        if (View is not { } view || _config is null || _state == State.Hiding)
            return;

        var wasVisible = view.IsVisible;
        if (wasVisible != isDisplay)
            Display(view, isDisplay);
        if (IsFullscreen && (wasVisible || isDisplay))
            Context.Views.DisplayViews(!isDisplay, [GetType(), .. _config.Spared]);
    }

    /// <summary>Makes the view in advance, so that it opens at once.</summary>
    public Task PreloadView() =>
        _config is null ? Task.CompletedTask : Context.Cache.PreloadView<TView>(GetType(), _config.ViewReference);

    /// <summary>Takes the next step towards the last wish.</summary>
    private void Continue()
    {
        if (_isWanted && _state == State.Idle && _config is not null)
            LoadAsync(_config).Forget();
        else if (!_isWanted && _state == State.Shown)
            StartHiding();
    }

    private async Task LoadAsync(ViewProviderConfig config)
    {
        _state = State.Loading;
        ShowRequested?.Invoke(this);
        try
        {
            View = await Context.Cache.LoadAndCreateView<TView>(GetType(), config.ViewReference);
        }
        catch (Exception e)
        {
            _state = State.Idle;
            _isWanted = false;
            HideRequested?.Invoke(this);
            if (e is not OperationCanceledException)
                Log.Error($"{typeof(TView).Name} did not load", e);
            return;
        }

        _state = State.Shown;
        if (config.SortOrder != EViewSortingOrder.NotSpecified)
            View.Order = (int)config.SortOrder;
        SetVisible(true);
        Raise(Ready);
        Continue();
    }

    private void StartHiding()
    {
        _state = State.Hiding;
        HideRequested?.Invoke(this);
        Raise(Hiding);
        Display(View!, false, FinishHiding);
    }

    private void FinishHiding()
    {
        View!.Deactivate();
        View = null;
        if (_config!.IsAlwaysRelease)
            Context.Cache.ReleaseView(GetType());
        _state = State.Idle;
        Raise(Hided);
        Continue();
    }

    private void Display(TView view, bool isDisplay, Action? onComplete = null)
    {
        if (_config!.IsAnimated)
        {
            view.SetVisibleAnimated(isDisplay, onComplete);
            return;
        }

        view.SetVisible(isDisplay);
        onComplete?.Invoke();
    }

    /// <summary>A listener that fails keeps neither the others nor the screen from going on.</summary>
    private static void Raise(Action? handlers)
    {
        foreach (var handler in Delegate.EnumerateInvocationList(handlers))
        {
            try
            {
                handler();
            }
            catch (Exception e)
            {
                Log.Error($"{handler.Target?.GetType().Name} failed at {typeof(TView).Name}", e);
            }
        }
    }
}
