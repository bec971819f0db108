using Korvane.Game.Infrastructure.Curtain;
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Korvane.Game.Infrastructure.Network.Disconnect;
using Korvane.Game.UI.GameViews;
using Korvane.Game.UI.KeyHints;
using Korvane.Game.UI.Map.MapViews;
using Korvane.Game.UI.Notification;
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers;
using Quillon;
using Quillon.Input;
using Quillon.Interface;
using Quillon.Network;

namespace Korvane.Game.UI.Map.MapPresenters;

/// <summary>Escape opens the menu, unless it has something else to close first.</summary>
public sealed class MenuViewPresenter(
    IViewService views, InputSystem input, InterfaceSystem screens, ScreenKeys keys, ICurtainService curtain, ILocalPlayerProvider players,
    DisconnectReasonHolder reasons, NetworkClient client, Application app)
    : Presenter<MenuView>(views.GetViewProvider<MenuViewProvider>()), ILateUpdate
{
    private static readonly Type[] s_spared =
        [typeof(MenuViewProvider), typeof(SettingsViewProvider), typeof(NotificationViewProvider), typeof(PopUpViewProvider)];

    private readonly SettingsViewProvider _settings = views.GetViewProvider<SettingsViewProvider>();
    private readonly StopAnimationPlayingViewProvider _gesture = views.GetViewProvider<StopAnimationPlayingViewProvider>();
    private readonly InputAction _key = input.Find("UI/Menu");
    private bool _isAsked;

    public override void OnScopeStart()
    {
        base.OnScopeStart();
        _key.Performed += OnKey;
    }

    public override void Dispose()
    {
        _key.Performed -= OnKey;
        base.Dispose();
    }

    public void LateUpdate(float delta)
    {
        if (_isAsked && players.ContainsPlayer)
            Screen.Show();
        _isAsked = false;
    }

    protected override void Attach(MenuView view)
    {
        views.SuppressViews(s_spared); // their keys rest with them
        view.ShowScreenKeys([.. KeySet.Screens.Where(hint => keys.Has(hint.Actions[0]))]);
        view.ContinueButtonPressed += Screen.Hide;
        view.SettingsButtonPressed += _settings.Show;
        view.ReturnButtonPressed += Return;
        view.QuitButtonPressed += app.Quit;
    }

    protected override void Detach(MenuView view)
    {
        view.ContinueButtonPressed -= Screen.Hide;
        view.SettingsButtonPressed -= _settings.Show;
        view.ReturnButtonPressed -= Return;
        view.QuitButtonPressed -= app.Quit;
        views.ReleaseViews();
    }

    private void OnKey(InputEvent press) => _isAsked = screens.KeyOwner is null or DeathScreenView && !curtain.IsShown && !_gesture.IsReady;

    private void Return()
    {
        reasons.Set(EDisconnectReason.UserRequested);
        client.Disconnect();
    }
}
