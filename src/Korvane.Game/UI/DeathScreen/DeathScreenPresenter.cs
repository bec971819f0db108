using Korvane.Game.Core.Player.Network;
using Korvane.Game.UI.GameViews;
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers;

namespace Korvane.Game.UI.DeathScreen;

/// <summary>Opens the screen of a player who has been knocked down, and closes it when somebody has helped.</summary>
public sealed class DeathScreenPresenter(IViewService views, ScreenKeys keys)
    : Presenter<DeathScreenView>(views.GetViewProvider<DeathScreenViewProvider>())
{
    private static readonly Type[] HiddenProviders = [typeof(VoiceInputViewProvider), typeof(PopUpViewProvider)];

    private readonly ChatViewProvider _chat = views.GetViewProvider<ChatViewProvider>();
    private readonly MenuViewProvider _menu = views.GetViewProvider<MenuViewProvider>();
    private int _ambulanceCallTimeBonus, _timeToPassOut; // seconds
    private string _instigator = "";
    private EHitType _hitType;
    private bool _hasCalled, _isNeeded;

    public event Action? AmbulanceCalled;
    public event Action? PassedOut;

    /// <summary>Another window had taken its place, and time has passed meanwhile.</summary>
    public event Action? Returned;

    public override void OnScopeStart()
    {
        base.OnScopeStart();
        views.ViewHided += Return;
    }

    public override void Dispose()
    {
        views.ViewHided -= Return;
        base.Dispose();
    }

    /// <summary>What <see cref="LoadView"/> will show.</summary>
    /// <param name="instigator">The name of who did it; empty for nobody else.</param>
    public void Initialize(int ambulanceCallTimeBonus, int timeToPassOut, string instigator, EHitType hitType) =>
        (_ambulanceCallTimeBonus, _timeToPassOut, _instigator, _hitType, _hasCalled) =
            (ambulanceCallTimeBonus, timeToPassOut, instigator, hitType, false);

    public void LoadView()
    {
        views.HideProviders(HiddenProviders);
        if (Screen.IsReady)
            Fill(View!);
        Screen.Show();
        _isNeeded = true;
    }

    public void UnloadView()
    {
        _isNeeded = false;
        Screen.Hide();
        views.ShowProviders(HiddenProviders);
    }

    /// <summary>The server's own count.</summary>
    public void SetLeftTime(int time)
    {
        _timeToPassOut = time;
        View?.SetLeftTime(time);
    }

    protected override void Attach(DeathScreenView view)
    {
        view.AmbulanceCalled += OnAmbulanceCalled;
        view.PassedOut += OnPassedOut;
        view.ChatClicked += Write;
        Fill(view);
    }

    protected override void Detach(DeathScreenView view)
    {
        view.AmbulanceCalled -= OnAmbulanceCalled;
        view.PassedOut -= OnPassedOut;
        view.ChatClicked -= Write;
    }

    private void Fill(DeathScreenView view)
    {
        view.Initialize(_ambulanceCallTimeBonus, _timeToPassOut, _instigator, _hitType);
        view.CanCallAmbulance = !_hasCalled; // it opens anew where the player is taken
    }

    /// <summary>Whoever has looked at the big map, or at what somebody showed them, still lies there.</summary>
    private void Return(IViewProvider closed)
    {
        if (!_isNeeded || closed == Screen || _menu.IsReady || views.ContainsFullscreenView())
            return;

        Screen.Show();
        Returned?.Invoke();
    }

    private void Write() => keys.Open(() => _chat.View?.Write());

    private void OnAmbulanceCalled()
    {
        _hasCalled = true;
        AmbulanceCalled?.Invoke();
    }

    private void OnPassedOut() => PassedOut?.Invoke();
}
