using Korvane.Game.Core.Money;
using Korvane.Game.Core.Nickname;
using Korvane.Game.Infrastructure.LoaderView;
using Korvane.Game.Infrastructure.Localization;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers;

namespace Korvane.Game.UI.PopUp;

/// <summary>
/// Asks the player one thing. A new question replaces the one on the screen, which then gets no answer; neither does one
/// that comes while the layer of questions is closed. Only what the city asks waits for what the player is about to confirm.
/// </summary>
public sealed class PopUpService(
    IViewService views, ILocalizationController texts, ILoaderViewService loader, INicknamesService? nicknames = null)
{
    private readonly PopUpViewProvider _screen = views.GetViewProvider<PopUpViewProvider>();
    private PopUp? _fromCity; // the last one that came from there
    private Action? _next; // waits for an answer; null for none

    /// <summary>False for whoever lies on the ground.</summary>
    public bool CanAsk => _screen.IsReady;

    /// <param name="useLoader">After a yes the screen waits until <see cref="DisableLoader"/>.</param>
    public void ShowConfirm(NetworkPopUpData data, Action<bool> onConfirm, bool useLoader = false) =>
        (Show(EPopUpType.Confirm, data) as ConfirmPopUp)?.Confirmed += useLoader ? onConfirm + WaitAfterYes : onConfirm;

    /// <summary>For what can't be undone: the player drags a slider.</summary>
    public void ShowConfirmSlider(NetworkPopUpData data, Action<bool> onConfirm, bool useLoader = false) =>
        (Show(EPopUpType.ConfirmSlider, data) as SliderConfirmPopUp)?.Confirmed += useLoader ? onConfirm + WaitAfterYes : onConfirm;

    public void ShowNumberInput(NetworkPopUpData data, Action<bool, int> onConfirm) =>
        (Show(EPopUpType.NumberInput, data) as NumberInputPopUp)?.Confirmed += onConfirm;

    /// <summary>After a yes the screen waits until <see cref="DisableLoader"/>.</summary>
    public void ShowConfirmPayment(NetworkPopUpData data, Action<bool, EBalanceType> onConfirm) =>
        (Show(EPopUpType.ConfirmPayment, data) as ConfirmPaymentPopUp)?.Confirmed +=
            onConfirm + ((isConfirmed, _) => WaitAfterYes(isConfirmed));

    /// <summary>Null when it can't be shown.</summary>
    public PopUp? Show(EPopUpType type, NetworkPopUpData data)
    {
        var popUp = CanAsk ? _screen.View!.Show(type, PrepareHeader(data), PrepareContent(data)) : null;
        popUp?.Closing += () =>
        {
            if (_screen.View?.Current == popUp) // else the answer has led to another question of the player's own
                ShowNext();
        };
        return popUp;
    }

    /// <summary>For a question from the city, often another player's: a price that was just typed isn't lost by it.</summary>
    public void ShowInTurn(Action show)
    {
        _next = show;
        if (_screen.View?.Current is null || _screen.View.Current == _fromCity)
            ShowNext();
    }

    /// <summary>Takes the city's question away without an answer. What the player asks for stays, such as a link that came over it.</summary>
    public void Cancel()
    {
        if (_next is null && _screen.View is { Current: { } open } view && open == _fromCity)
            view.Destroy();
        _next = null;
        DisableLoader();
    }

    public void DisableLoader() => loader.Hide();

    public string PrepareHeader(NetworkPopUpData data) =>
        texts.GetFormattedLocalizedString(data.HeaderKeyName, data.HeaderParameters ?? []);

    public string PrepareContent(NetworkPopUpData data)
    {
        var parameters = data.ContentParameters ?? []; // the wire knows arrays that are missing
        if (data.IsContentParametersLocalized)
            parameters = texts.LocalizeParameters(parameters, GetLocalizedParametersMask(data));
        return texts.GetFormattedLocalizedString(data.ContentKeyName, Array.ConvertAll(nicknames.WriteNames(parameters), MoneyFormatter.Translate));
    }

    /// <summary>Here 0 means all; for notices it means none.</summary>
    public static int GetLocalizedParametersMask(NetworkPopUpData data) =>
        data.LocalizedContentParametersMask == 0 ? NetworkPopUpData.AllParametersMask : data.LocalizedContentParametersMask;

    private void ShowNext()
    {
        if (_next is not { } show)
            return; // it was taken back meanwhile

        _next = null;
        show();
        _fromCity = _screen.View?.Current;
    }

    private void WaitAfterYes(bool isConfirmed)
    {
        if (isConfirmed)
            loader.Show();
    }
}
