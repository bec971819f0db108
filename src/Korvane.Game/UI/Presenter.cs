using Korvane.Game.UI.GameViews;
using Korvane.Game.UI.ViewService;
using Quillon.Scopes;

namespace Korvane.Game.UI;

/// <summary>
/// Joins a service with a screen: attaches to the view each time it opens, and lets go when it closes or when the scope
/// ends. Asked for in a constructor, <see cref="Screen"/> opens and closes it.
/// </summary>
public abstract class Presenter<TView>(BaseViewProvider<TView> screen) : IScopeStart, IDisposable
    where TView : BaseView, new()
{
    private TView? _attached; // null while the screen is closed
    private ListenerCheck? _check; // null where faults don't throw

    protected BaseViewProvider<TView> Screen => screen;

    /// <summary>Null while the screen is closed.</summary>
    protected TView? View => screen.View;

    public virtual void OnScopeStart()
    {
        screen.Ready += OnReady;
        screen.Hiding += OnHiding;
        if (screen.IsReady)
            OnReady();
    }

    public virtual void Dispose()
    {
        screen.Ready -= OnReady;
        screen.Hiding -= OnHiding;
        OnHiding();
    }

    /// <summary>Fill the view and listen to it.</summary>
    protected abstract void Attach(TView view);

    /// <summary>Take back every subscription: the same view may open again.</summary>
    protected abstract void Detach(TView view);

    private void OnReady()
    {
        if (!screen.IsReady)
            return; // somebody else who heard of it has closed it already

        _attached = screen.View!;
        _check = ListenerCheck.Begin(this, _attached);
        Attach(_attached);
        _check?.Attached();
    }

    private void OnHiding()
    {
        if (_attached is not { } view)
            return;

        Detach(view);
        _attached = null;
        _check?.Detached();
    }
}
