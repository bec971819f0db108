using Korvane.Game.Core.Admin;
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.UI;
using Korvane.Game.UI.AdminPanel;
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers;

namespace Korvane.Game.Meta.AdminPanel;

/// <summary>Joins one page of the staff's panel with the player's own line to the server.</summary>
public abstract class AdminTabPresenter<TPage>(IViewService views, ILocalPlayerProvider players)
    : Presenter<AdminPanelView>(views.GetViewProvider<AdminPanelViewProvider>())
    where TPage : AdminTabPageView
{
    /// <summary>Null while the panel is closed.</summary>
    protected TPage? Page { get; private set; }

    /// <summary>Null before the spawn.</summary>
    protected INetworkAdminProvider? Admin => players.Player.GetAdminProvider();

    protected ILocalPlayerProvider Players => players;

    protected sealed override void Attach(AdminPanelView view)
    {
        Page = view.GetPage<TPage>();
        Attach(Page);
        Page.Opened += OnOpened;
        if (Page.IsShown)
            OnOpened();
    }

    protected sealed override void Detach(AdminPanelView view)
    {
        Page!.Opened -= OnOpened;
        Detach(Page);
        Page = null;
    }

    /// <summary>The panel opens, maybe with another page.</summary>
    protected abstract void Attach(TPage page);

    protected abstract void Detach(TPage page);

    /// <summary>The page comes into sight.</summary>
    protected virtual void OnOpened()
    {
    }
}
