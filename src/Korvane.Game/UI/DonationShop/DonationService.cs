using Korvane.Game.Core.Money;
using Korvane.Game.UI.GameViews;
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers;

namespace Korvane.Game.UI.DonationShop;

/// <summary>Opens the KV shop, for the button of the HUD and for whoever else leads there, and keeps its balance.</summary>
public sealed class DonationService(IViewService views, HardCurrencyService hardCurrency)
    : Presenter<DonationView>(views.GetViewProvider<DonationViewProvider>())
{
    private readonly SharedInputViewProvider _sharedInput = views.GetViewProvider<SharedInputViewProvider>();
    private SharedInputView? _hud; // the one whose button is heard; null while it is closed
    private EDonationTab? _pendingTab; // null opens the first one

    public override void OnScopeStart()
    {
        base.OnScopeStart();
        _sharedInput.Ready += Listen;
        _sharedInput.Hiding += StopListening;
        if (_sharedInput.IsReady)
            Listen();
    }

    public override void Dispose()
    {
        _sharedInput.Ready -= Listen;
        _sharedInput.Hiding -= StopListening;
        StopListening();
        base.Dispose();
    }

    public void ShowDonationView()
    {
        if (View is not null)
            return;

        _pendingTab = null;
        Screen.Show();
    }

    /// <summary>While the shop is open, it turns to that page.</summary>
    public void ShowDonationView(EDonationTab tab)
    {
        if (View is { } view)
        {
            view.ShowTab(tab);
            return;
        }

        _pendingTab = tab;
        Screen.Show();
    }

    protected override void Attach(DonationView view)
    {
        view.CloseRequested += Screen.Hide;
        hardCurrency.Changed += view.SetHardCurrency;
        view.SetHardCurrency(hardCurrency.Amount);
        if (_pendingTab is { } tab)
            view.ShowTabInstant(tab);
        _pendingTab = null;
    }

    protected override void Detach(DonationView view)
    {
        view.CloseRequested -= Screen.Hide;
        hardCurrency.Changed -= view.SetHardCurrency;
    }

    private void Listen() => (_hud = _sharedInput.View)?.DonationButtonPressed += ShowDonationView;

    private void StopListening()
    {
        _hud?.DonationButtonPressed -= ShowDonationView;
        _hud = null;
    }
}
