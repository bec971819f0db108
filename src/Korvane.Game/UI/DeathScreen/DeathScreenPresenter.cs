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
    private int _ambulanceCallTimeBonus, _timeToPassOut; // seconds
    private string _instigator = "";
    private EHitType _hitType;
    private bool _hasCalled;

    public event Action? AmbulanceCalled;
    public event Action? PassedOut;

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
    }

    public void UnloadView()
    {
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

    private void Write() => keys.Open(() => _chat.View?.Write());

    private void OnAmbulanceCalled()
    {
        _hasCalled = true;
        AmbulanceCalled?.Invoke();
    }

    private void OnPassedOut() => PassedOut?.Invoke();
}
