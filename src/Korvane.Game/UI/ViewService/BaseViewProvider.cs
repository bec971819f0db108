/*
 * Carries one screen from Idle through Loading, Shown and Hiding back to Idle. Show and Hide
 * record the last wish, and Continue takes the step that wish and state allow. It runs again when
 * the configuration arrives, when loading is done and when hiding is done, so a wish made in
 * between isn't lost. Attach must come first, because the cache and the view service are reached
 * through Context. A subclass names the view and may choose with HideManner how it closes.
 */
using Korvane.Game.UI.GameViews;

namespace Korvane.Game.UI.ViewService;

/// <summary>Loads, shows, hides and unloads one screen. Most screens need no more than a class that names their view.</summary>
public abstract class BaseViewProvider<TView> : IViewProvider where TView : BaseView, new()
{
    private ViewProviderConfig? _config; // null until the configuration of the scope has arrived
    private State _state;
    private bool _isWanted; // the last wish, which may have to wait
    /// <summary>
    /// Set by Expect until the next Show or Hide, so that IsComing is true even before loading
    /// begins.
    /// </summary>
    private bool _isExpected;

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
    public bool IsComing => _isExpected || (_isWanted && _state == State.Loading);
    public bool IsFullscreen => _config is { IsFullscreen: true };
    public bool IsIgnoreDisplay => _config is { IsDisplayIgnore: true };
    public bool ClosesStages => _config is { ClosesStages: true };
    public bool GivesWay => _config is { GivesWay: true };
    public bool ClosesMenus => _config is { IsFullscreen: true } or { ClosesMenus: true };
    /// <summary>
    /// Bottom (15) still counts and UpperBottom (19) doesn't; NotSpecified (0) or a missing
    /// configuration gives false.
    /// </summary>
    public bool IsHud => _config is { SortOrder: > EViewSortingOrder.NotSpecified and <= EViewSortingOrder.Bottom };

    protected ViewContext Context { get; private set; } = null!; // Attach comes before any other call

    protected virtual EViewHideManner HideManner => EViewHideManner.Plain;

    public void Attach(ViewContext context) => Context = context;

    public BaseView? GetBaseView() => View;

    public void SetConfig(ViewProviderConfig config)
    {
        _config = config;
        if (config.IsAlwaysCached)
            Context.Cache.AddAlwaysCached(typeof(TView));
        // A Show that came before the configuration starts loading here.
        Continue();
    }

    public void Expect() => _isExpected = true;

    public void Show()
    {
        (_isWanted, _isExpected) = (true, false);
        // The wish is set already, so if this call ends the hiding, FinishHiding finds it and
        // loads the view again.
        if (_state == State.Hiding)
            View?.FinishAnimation();
        Continue();
    }

    public void Hide()
    {
        _isWanted = _isExpected = false;
        // Nothing is open, yet listeners still get HideRequested, Hiding and Hided.
        if (_state == State.Idle && HideManner == EViewHideManner.Withdrawing)
            StartHiding();
        else
            Continue();
    }

    public virtual void SetVisible(bool isDisplay)
    {
        if (View is not { } view || _config is null || _state == State.Hiding)
            return;

        var wasVisible = view.IsVisible;
        if (wasVisible != isDisplay && _config.IsAnimated)
            view.SetVisibleAnimated(isDisplay);
        else if (wasVisible != isDisplay)
            view.SetVisible(isDisplay);
        // Showing a view that is visible already, as a new one is, still hides the others; hiding
        // one that is hidden already leaves them alone.
        if (IsFullscreen && (wasVisible || isDisplay))
            Context.Views.DisplayViews(!isDisplay, [GetType(), .. _config.Spared]);
    }

    /// <summary>Makes the view in advance, so that it opens at once.</summary>
    public Task PreloadView(CancellationToken token = default) =>
        _config is null ? Task.CompletedTask : Context.Cache.PreloadView<TView>(GetType(), _config.ViewReference, token);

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
        // Set before anything is raised or awaited, so that a second Show can't start a second
        // load.
        _state = State.Loading;
        ShowRequested?.Invoke(this);
        try
        {
            View = await Context.Cache.LoadAndCreateView<TView>(GetType(), config.ViewReference);
        }
        catch (Exception e)
        {
            // This drops the wish too, so a failed load isn't tried again before the next Show.
            Abort();
            if (e is not OperationCanceledException)
                Log.Error($"{typeof(TView).Name} did not load", e);
            return;
        }

        // Hide came during loading: the view is put away without Ready, Hiding or Hided, and only
        // HideRequested is raised.
        if (!_isWanted && HideManner == EViewHideManner.Withdrawing)
        {
            DeactivateView(View);
            Abort();
            return;
        }

        _state = State.Shown;
        if (config.SortOrder != EViewSortingOrder.NotSpecified)
            View.SetSortingOrder((int)config.SortOrder);
        if (IsHud || Context.Views.IsGamePlayed)
        {
            View.SetVisible(false); // a new view is seen until somebody hides it
            Context.Views.DisplayViews(true); // where a window or a game covers it, it comes when that has closed
        }
        else
        {
            SetVisible(true);
        }

        // In the other manners Ready comes even if Hide was called during loading; Continue then
        // begins to close the screen.
        Raise(Ready);
        Continue();
    }

    private void Abort()
    {
        (View, _state, _isWanted) = (null, State.Idle, false);
        // Lets listeners undo what they did on ShowRequested, such as switching on an input map.
        HideRequested?.Invoke(this);
    }

    private void StartHiding()
    {
        _state = State.Hiding;
        HideRequested?.Invoke(this);
        // View is still set here, so that presenters can let go of it.
        Raise(Hiding);
        if (View is not { IsDestroyed: false } view)
        {
            FinishHiding();
        }
        else if (HideManner == EViewHideManner.Hasty)
        {
            // The callback holds the view itself, because FinishHiding sets View to null before
            // the animation ends.
            view.SetVisibleAnimated(false, () => DeactivateView(view)); // opening it again ends the animation without this
            FinishHiding();
        }
        else if (view.IsVisible && (_config!.IsAnimated || HideManner == EViewHideManner.Withdrawing))
        {
            view.SetVisibleAnimated(false, PutAway);
        }
        else
        {
            view.SetVisible(false);
            PutAway();
        }
    }

    private void PutAway()
    {
        DeactivateView(View!);
        FinishHiding();
    }

    private void DeactivateView(TView view)
    {
        view.Deactivate();
        if (_config!.IsAlwaysRelease)
            Context.Cache.ReleaseView(GetType());
    }

    /// <summary>
    /// View and state are reset before Hided, so a listener may call Show at once; Continue then
    /// serves a Show that came during hiding.
    /// </summary>
    private void FinishHiding()
    {
        (View, _state) = (null, State.Idle);
        Raise(Hided);
        Continue();
    }

    /// <summary>A listener that fails keeps neither the others nor the screen from going on.</summary>
    private static void Raise(Action? handlers)
    {
        // An event without listeners is null and gives an empty list.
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
