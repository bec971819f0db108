/*
 * Stands between the phone's logic and its view: orders go in as method calls, and the view's
 * buttons come out as events. Attach prepares a new view and then raises Ready, and Detach raises
 * Closing before it lets go of the buttons. Calls made through View?. do nothing without a view,
 * so whoever needs one waits for Ready first.
 */
using System.Globalization;
using Korvane.Game.Infrastructure.LoaderView;
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Korvane.Game.Meta.Phone.Services;
using Korvane.Game.UI;
using Korvane.Game.UI.Design;
using Korvane.Game.UI.Phone;
using Korvane.Game.UI.Phone.ScreenView;
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers;

namespace Korvane.Game.Meta.Phone;

public sealed class PhonePresenter(IViewService views, ILoaderViewService loader, ILocalPlayerProvider players)
    : Presenter<PhoneView>(views.GetViewProvider<PhoneViewProvider>()), IPhonePresenter
{
    public event Action? Ready;
    public event Action? ClosePerformed;
    public event Action? ReturnPerformed;
    public event Action? Closing;

    public bool IsReady => Screen.IsReady;

    public bool IsInFlightMode
    {
        get;
        set
        {
            // Kept here even without a view. Attach hands it to the next one.
            field = value;
            View?.IndicatorsView.SetFlightMode(value);
        }
    }

    /// <summary>Ten apps take a moment to make, and nobody waits for a phone.</summary>
    public override void OnScopeStart()
    {
        base.OnScopeStart();
        players.GetPlayerOnSpawned(player => Screen.PreloadView(player.NetworkIdentity.Object.LifeToken).Forget());
    }

    public void OpenView() => Screen.Show();
    public void CloseView() => Screen.Hide();
    public void DisplayBackButton(bool isDisplay) => View?.DisplayBackButton(isDisplay);
    public void DisplayCloseButton(bool isDisplay) => View?.DisplayCloseButton(isDisplay);
    public void LeaveOnEscape() => View?.LeaveOnEscape();
    /// <summary>
    /// Unlike the calls above, this one and the next throw if there is no view, so they belong
    /// between Ready and Closing.
    /// </summary>
    public T GetScreenView<T>() where T : BaseScreenView => View!.GetScreenView<T>();
    public void SwitchScreenView<T>() where T : BaseScreenView => View!.SwitchScreenView<T>();
    public void ShowLoader() => loader.Show();
    public void HideLoader() => loader.Hide();

    public void UpdateIndicators(PhoneIndicatorsData data)
    {
        // The invariant culture keeps the colon and the 24 hours in any language: five past nine
        // in the evening is 21:05.
        View?.IndicatorsView.SetTime(data.DateTime.ToString("HH:mm", CultureInfo.InvariantCulture));
        View?.IndicatorsView.SetBattery(data.BatteryLevel);
    }

    protected override void Attach(PhoneView view)
    {
        view.IndicatorsView.SetFlightMode(IsInFlightMode);
        view.ClosePerformed += OnClose;
        view.BackPerformed += OnBack;
        Window.PlaySound(view.Host, isOpening: true);
        // Comes last, since listeners use the view at once: PhoneService enters its first state
        // from here.
        Ready?.Invoke();
    }

    protected override void Detach(PhoneView view)
    {
        Closing?.Invoke();
        view.ClosePerformed -= OnClose;
        view.BackPerformed -= OnBack;
        Window.PlaySound(view.Host, isOpening: false);
    }

    private void OnClose() => ClosePerformed?.Invoke();
    private void OnBack() => ReturnPerformed?.Invoke();
}
