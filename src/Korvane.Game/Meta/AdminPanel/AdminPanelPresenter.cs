/*
 * Controls the panel as a whole: opening and closing, which tabs are offered and which one is
 * shown. The key toggles the screen, attaching the view applies the permissions, and a level
 * change applies them again while the view is open. The choice of tab passes through ShowTab,
 * which checks it and falls back to the console.
 */
using Korvane.Game.Core.Admin;
using Korvane.Game.Infrastructure.Input;
using Korvane.Game.Infrastructure.Interfaces;
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.UI;
using Korvane.Game.UI.AdminPanel;
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers;
using Quillon.Interface;

namespace Korvane.Game.Meta.AdminPanel;

/// <summary>Opens the staff's panel by its key, with the tabs that the player's level allows. Nobody else notices the key.</summary>
public sealed class AdminPanelPresenter(IViewService views, IInputService input, InterfaceSystem screens, Own<INetworkAdminProvider> admin)
    : Presenter<AdminPanelView>(views.GetViewProvider<AdminPanelViewProvider>()), IGameScopeInitializable
{
    private IDevInputMap? _keys; // null until the game's configuration has arrived
    /// <summary>
    /// Kept while the panel is closed, so it reopens on the same tab if the level still allows it.
    /// </summary>
    private EAdminTab _selectedTab = EAdminTab.Console;

    public void Initialize()
    {
        _keys = input.GetInputMap<IDevInputMap>();
        _keys.AdminPanelGesturePerformed += OpenOrClose;
        input.ToggleInputMap<IDevInputMap>(true);
        // Follow is given both the subscribing and the unsubscribing step, so Dispose has no
        // counterpart for this handler.
        admin.Follow(line => line.LevelChanged += OnLevelChanged, line => line.LevelChanged -= OnLevelChanged);
    }

    public override void Dispose()
    {
        base.Dispose();
        _keys?.AdminPanelGesturePerformed -= OpenOrClose;
    }

    protected override void Attach(AdminPanelView view)
    {
        view.CloseRequested += OnCloseRequested;
        view.TabClicked += ShowTab;
        ApplyPermissions(view);
    }

    protected override void Detach(AdminPanelView view)
    {
        view.CloseRequested -= OnCloseRequested;
        view.TabClicked -= ShowTab;
        view.ShowTab(null); // so that its page opens anew the next time
    }

    /// <summary>
    /// Hiding is tried before the level is checked, so someone who has lost the level can still
    /// close an open panel.
    /// </summary>
    private void OpenOrClose()
    {
        if (screens.Focus is TextInput { TypesEachKey: true })
            return; // Russian has a letter on that key

        if (Screen.IsReady)
            Screen.Hide();
        else if (admin.Value is { IsAdmin: true })
            Screen.Show();
    }

    /// <summary>
    /// A closed panel needs nothing, because Attach reads the level anew.
    /// </summary>
    private void OnLevelChanged(EAdminLevel level)
    {
        if (View is { } view)
            ApplyPermissions(view);
    }

    /// <summary>
    /// Ends with ShowTab because the tab shown may just have become unavailable.
    /// </summary>
    private void ApplyPermissions(AdminPanelView view)
    {
        foreach (var tab in Enum.GetValues<EAdminTab>())
            view.SetTabAvailable(tab, IsAvailable(view, tab));
        ShowTab(_selectedTab);
    }

    /// <summary>
    /// The fallback also replaces the remembered tab, so regaining a level does not bring the
    /// former tab back.
    /// </summary>
    private void ShowTab(EAdminTab tab)
    {
        _selectedTab = IsAvailable(View!, tab) ? tab : EAdminTab.Console;
        View!.ShowTab(_selectedTab);
    }

    /// <summary>
    /// The switch binds tighter than &amp;&amp;, so a page must exist for every tab, including
    /// those that need no special level. A new tab that needs one must be listed here, or it falls
    /// under the default.
    /// </summary>
    private bool IsAvailable(AdminPanelView view, EAdminTab tab) => view.HasPage(tab) && tab switch
    {
        EAdminTab.Vehicle => HasLevel(EAdminLevel.SeniorModerator),
        EAdminTab.Test => HasLevel(EAdminLevel.JuniorModerator),
        EAdminTab.Code => HasLevel(EAdminLevel.HeadAdmin),
        _ => true,
    };

    /// <summary>
    /// No admin line counts as no level.
    /// </summary>
    private bool HasLevel(EAdminLevel required) => admin.Value?.HasLevel(required) == true;

    private void OnCloseRequested()
    {
        // The page may take the request itself: if it returns true, the panel stays open. The key
        // closes the panel without asking the page.
        if (View!.GetPage(_selectedTab) is not IAdminCloseHandler page || !page.HandleCloseRequest())
            Screen.Hide();
    }
}
