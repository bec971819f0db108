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
/// that comes while the layer of questions is closed.
/// </summary>
public sealed class PopUpService(
    IViewService views, ILocalizationController texts, ILoaderViewService loader, INicknamesService? nicknames = null)
{
    private readonly PopUpViewProvider _screen = views.GetViewProvider<PopUpViewProvider>();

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
    public PopUp? Show(EPopUpType type, NetworkPopUpData data) =>
        CanAsk ? _screen.View!.Show(type, PrepareHeader(data), PrepareContent(data)) : null;

    /// <summary>Takes the question away without an answer.</summary>
    public void Cancel()
    {
        _screen.View?.Destroy();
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

    private void WaitAfterYes(bool isConfirmed)
    {
        if (isConfirmed)
            loader.Show();
    }
}
