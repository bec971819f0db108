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

    /// <param name="useLoader">After a yes the screen waits until <see cref="DisableLoader"/>.</param>
    public void ShowConfirm(NetworkPopUpData data, Action<bool> onConfirm, bool useLoader = false) =>
        _screen.View?.Show(new ConfirmPopUp(HeaderOf(data), ContentOf(data), useLoader ? AndWait(onConfirm) : onConfirm));

    /// <summary>For what can't be undone: the player drags a slider.</summary>
    public void ShowConfirmSlider(NetworkPopUpData data, Action<bool> onConfirm, bool useLoader = false) =>
        _screen.View?.Show(new SliderConfirmPopUp(HeaderOf(data), ContentOf(data), useLoader ? AndWait(onConfirm) : onConfirm));

    public void ShowNumberInput(NetworkPopUpData data, Action<bool, int> onConfirm) =>
        _screen.View?.Show(new NumberInputPopUp(HeaderOf(data), ContentOf(data), onConfirm));

    public void ShowConfirmPayment(NetworkPopUpData data, Action<bool, EBalanceType> onConfirm) =>
        _screen.View?.Show(new ConfirmPaymentPopUp(HeaderOf(data), ContentOf(data), (isConfirmed, balance) =>
            AndWait(confirmed => onConfirm(confirmed, balance))(isConfirmed)));

    /// <summary>Takes the question away without an answer.</summary>
    public void Cancel()
    {
        _screen.View?.Clear();
        DisableLoader();
    }

    public void DisableLoader() => loader.Hide();

    private Action<bool> AndWait(Action<bool> onConfirm) => isConfirmed =>
    {
        onConfirm(isConfirmed);
        if (isConfirmed)
            loader.Show();
    };

    private string HeaderOf(NetworkPopUpData data) =>
        texts.GetFormattedLocalizedString(data.HeaderKeyName, data.HeaderParameters);

    private string ContentOf(NetworkPopUpData data)
    {
        var parameters = data.ContentParameters;
        if (data.IsContentParametersLocalized)
        {
            var mask = data.LocalizedContentParametersMask == 0
                ? NetworkPopUpData.AllParametersMask
                : data.LocalizedContentParametersMask;
            parameters = texts.LocalizeParameters(parameters, mask);
        }

        return texts.GetFormattedLocalizedString(data.ContentKeyName, nicknames.WriteNames(parameters));
    }
}
