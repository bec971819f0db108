/*
 * Shows the server's questions to the player and sends the answers back. Each question is handed
 * to PopUpService as a function that opens the pop-up, and the pop-up gets a Cmd method as its
 * callback, so the answer goes to the server without another step here.
 */
using Korvane.Game.Core.Money;
using Korvane.Game.UI.PopUp;
using Quillon.Network;

namespace Korvane.Game.Infrastructure.Network.NetworkProviders;

/// <summary>Questions from the server. Each gets one answer, or none when it could not be shown.</summary>
public interface INetworkPopUpProvider : INetworkProvider;

public sealed partial class NetworkPopUpProvider : NetworkComponent, INetworkPopUpProvider
{
    private PopUpService _service = null!; // Construct comes before the first call

    public void Construct(PopUpService service) => _service = service;

    /// <summary>
    /// The pop-up is opened inside the lambda, so nothing shows until ShowInTurn runs it.
    /// </summary>
    [TargetRpc]
    private void TargetShowConfirmPopUp(NetworkPopUpData data, bool useLoader) =>
        _service.ShowInTurn(() => _service.ShowConfirm(data, CmdResponseConfirmed, useLoader));

    /// <summary>
    /// Answers by the same command as the plain confirmation, so the server gets only yes or no.
    /// </summary>
    [TargetRpc]
    private void TargetShowSliderConfirmPopUp(NetworkPopUpData data, bool useLoader) =>
        _service.ShowInTurn(() => _service.ShowConfirmSlider(data, CmdResponseConfirmed, useLoader));

    [TargetRpc]
    private void TargetShowPaymentConfirmPopUp(NetworkPopUpData data) =>
        _service.ShowInTurn(() => _service.ShowConfirmPayment(data, CmdResponseConfirmedPayment));

    [TargetRpc]
    private void TargetShowNumberInputPopUp(NetworkPopUpData data) =>
        _service.ShowInTurn(() => _service.ShowNumberInput(data, CmdResponseNumberInput));

    /// <summary>
    /// Goes straight to the service and not through ShowInTurn, so it does not queue behind the
    /// questions.
    /// </summary>
    [TargetRpc] private void TargetCancelRequest() => _service.Cancel();
    [TargetRpc] private void TargetHideLoader() => _service.DisableLoader();

    [Command] private partial void CmdResponseConfirmed(bool isConfirmed);
    [Command] private partial void CmdResponseConfirmedPayment(bool isConfirmed, EBalanceType balanceType);
    [Command] private partial void CmdResponseNumberInput(bool isConfirmed, int number);
}
