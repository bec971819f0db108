/*
 * Runs the pause menu: the key that opens it, the small map inside it, the experience and payday
 * lines, and its buttons. A key press only sets a wish, which LateUpdate turns into an open menu
 * at the end of the frame. While the menu is attached, other views are suppressed and the settings
 * fade it out and in. Experience and payday are followed for the whole scope, so the payday is
 * known before the menu first opens.
 */
using Korvane.Game.Core.Admin;
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Infrastructure.Curtain;
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Korvane.Game.Infrastructure.Network.Disconnect;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Infrastructure.Network.NetworkProviders.Fraction;
using Korvane.Game.Meta.Fraction;
using Korvane.Game.UI.GameReport;
using Korvane.Game.UI.GameViews;
using Korvane.Game.UI.Map.Configs;
using Korvane.Game.UI.Map.MapViews;
using Korvane.Game.UI.Notification;
using Korvane.Game.UI.PopUp;
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers;
using Quillon.Input;
using Quillon.Interface;
using Quillon.Network;

namespace Korvane.Game.UI.Map.MapPresenters;

/// <summary>Escape opens the menu, unless it has something else to close first.</summary>
public sealed class MenuViewPresenter(
    IViewService views, InputSystem input, InterfaceSystem screens, ScreenKeys keys, ICurtainService curtain, ILocalPlayerProvider players,
    Own<INetworkExperienceProvider> experience, DisconnectReasonHolder reasons, NetworkClient client, Application app, MapPresenter maps,
    MapSources sources, MapGround ground, PopUpService questions, GameConfig<BaseMapViewConfig> config)
    : Presenter<MenuView>(views.GetViewProvider<MenuViewProvider>()), ILateUpdate
{
    private const float MapScale = 0.28f; // units for a metre
    private const float FadeSeconds = 0.2f;

    /// <summary>
    /// Views that may stay while the menu is open; Attach hands them to SuppressViews.
    /// </summary>
    private static readonly Type[] Spared =
        [typeof(MenuViewProvider), typeof(SettingsViewProvider), typeof(CallViewProvider), typeof(NotificationViewProvider), typeof(PopUpViewProvider)];

    private readonly SettingsViewProvider _settings = views.GetViewProvider<SettingsViewProvider>();
    private readonly GameReportViewProvider _report = views.GetViewProvider<GameReportViewProvider>();
    private readonly StopAnimationPlayingViewProvider _gesture = views.GetViewProvider<StopAnimationPlayingViewProvider>();
    private readonly InputAction _key = input.Find("UI/Menu");
    private double? _payday; // in the server's seconds; null before it was told
    private bool _isAsked;
    private bool _wasGesturing; // a frame ago; the same key may have ended the gesture by now

    public override void OnScopeStart()
    {
        base.OnScopeStart();
        _key.Performed += OnKey;
        experience.Follow(line => line.ExperienceChanged += OnExperienceChanged, line => line.ExperienceChanged -= OnExperienceChanged);
        experience.Follow(line => line.PaydayTimeRemainingChanged += OnPaydayTimeRemainingChanged, line => line.PaydayTimeRemainingChanged -= OnPaydayTimeRemainingChanged);
        // The events tell only of later changes, so the time that the provider already holds is
        // read here as well.
        experience.Follow(line => OnPaydayTimeRemainingChanged(line.PaydayTimeRemaining));
    }

    public override void Dispose()
    {
        _key.Performed -= OnKey;
        base.Dispose();
    }

    public void LateUpdate(float delta)
    {
        // The wish lasts for one frame: without a player it is dropped rather than kept for the
        // spawn. The gesture's state is stored after that, so that OnKey in the next frame sees
        // how it was before the key could end it.
        if (_isAsked && players.ContainsPlayer)
            Screen.Show();
        (_isAsked, _wasGesturing) = (false, _gesture.IsReady);
        if (View is not { } view || players.Player is not { } player)
            return;

        var place = new Vector2(player.Position.X, player.Position.Z);
        view.Map.Look(place, MapScale);
        // The visible height in metres is the height in units divided by MapScale: 280 units show
        // 1000 metres.
        ground.Follow(view.Map, place, view.Map.Rect.Size.Y / MapScale, MapScale * view.Interface.Scale);
    }

    protected override void Attach(MenuView view)
    {
        // Must be paired with ReleaseViews in Detach, or the other views would stay suppressed
        // after the menu has closed.
        views.SuppressViews(Spared); // their keys rest with them
        _settings.Ready += MakeWay;
        _settings.Hiding += ComeBack;
        // Settings that are open already won't raise Ready again, so the menu gives way at once.
        if (_settings.IsReady)
            MakeWay();
        sources.ShowOn(view.Map.Signs, config.Value);
        ground.ShowOn(view.Map);
        sources.Changed += view.Map.Signs.Repaint;
        // A missing player or provider counts as no, because null is compared with true or fails
        // the pattern.
        view.ShowKeys(isOfficer: players.Player?.NetworkProviders.Get<INetworkFractionProvider>()?.HasFeature(EFractionFeature.Police) == true,
            isStaff: players.Player?.GetAdminProvider() is { IsAdmin: true });
        view.SetExperience(experience.Value?.Experience ?? default);
        if (_payday is { } payday)
            view.SetPaydayTime(payday);
        view.MapButtonPressed += maps.Open<MapViewProvider>;
        view.ContinueButtonPressed += Screen.Hide;
        view.SettingsButtonPressed += _settings.Show;
        view.ReportButtonPressed += WriteReport;
        view.ReturnButtonPressed += Return;
        view.QuitButtonPressed += AskToQuit;
    }

    protected override void Detach(MenuView view)
    {
        _settings.Ready -= MakeWay;
        _settings.Hiding -= ComeBack;
        sources.Changed -= view.Map.Signs.Repaint;
        view.MapButtonPressed -= maps.Open<MapViewProvider>;
        view.ContinueButtonPressed -= Screen.Hide;
        view.SettingsButtonPressed -= _settings.Show;
        view.ReportButtonPressed -= WriteReport;
        view.ReturnButtonPressed -= Return;
        view.QuitButtonPressed -= AskToQuit;
        views.ReleaseViews();
    }

    /// <summary>
    /// On the gamepad the key also closes the menu. Otherwise it opens only if no screen but the
    /// death screen holds the keys and nobody is typing. The two CallOff calls stand last because
    /// they act: each runs only if everything before it let the key through, and one that returns
    /// true has used up the press.
    /// </summary>
    private void OnKey(InputEvent press)
    {
        if (press.Source?.Device == "gamepad" && screens.KeyOwner is MenuView)
            Screen.Hide(); // Escape is heard by the menu itself
        else
            _isAsked = screens.KeyOwner is null or DeathScreenView && !input.IsTyping && !curtain.IsShown && !_wasGesturing
                && !keys.CallOff() && !views.CallOff();
    }

    private void OnExperienceChanged(ExperienceData data) => View?.SetExperience(data);

    private void OnPaydayTimeRemainingChanged(uint seconds)
    {
        if (seconds == 0)
            return; // a countdown that runs goes on

        // Stored as a moment on the server's clock, so it stays right however late the menu opens:
        // 300 seconds left at server time 1000 give 1300.
        _payday = client.ServerTime + seconds;
        View?.SetPaydayTime(_payday.Value);
    }

    /// <summary>Behind the settings one sees the world.</summary>
    private void MakeWay() => Fade(0);

    private void ComeBack() => Fade(1);

    /// <summary>
    /// Called only by the settings' events and by Attach, while a view is attached; hence no null
    /// check. A running animation is finished before the fade begins.
    /// </summary>
    private void Fade(float alpha)
    {
        View!.FinishAnimation();
        View.FadeTo(alpha, FadeSeconds);
    }

    private void WriteReport()
    {
        // The report's view isn't among Spared, so the menu is closed before it is shown.
        maps.Close();
        _report.Show();
    }

    /// <summary>
    /// If no question can be shown now, the game quits without one, so the button still works.
    /// </summary>
    private void AskToQuit()
    {
        if (questions.CanAsk)
            questions.ShowConfirm(new NetworkPopUpData("_menuQuit", "_pauseQuitText"), Quit);
        else
            Quit(isSure: true);
    }

    private void Quit(bool isSure)
    {
        if (isSure)
            app.Quit();
    }

    private void Return()
    {
        // The reason is set before the connection ends, so that it is already there for whoever
        // reads it on the disconnect.
        reasons.Set(EDisconnectReason.UserRequested);
        client.Disconnect();
    }
}
