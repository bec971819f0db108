/*
 * Sends what the player does in the shop to the server and leads each answer back to the callback
 * of whoever asked. A request stores its callback first and sends its command second; a Target
 * method later completes the entry under the id found in the answer. The two catalogs have one
 * slot each and are completed without an id. While ClientActive() is false, a request stores and
 * sends nothing, and its callback is not called. The hard currency balance has no request here and
 * goes straight to its service.
 */
using Korvane.Game.Core.Money;
using Korvane.Game.Meta.Donation;
using Quillon.Network;

namespace Korvane.Game.Infrastructure.Network.NetworkProviders;

/// <summary>The KV shop and its cases. Callers that can't wait for ever measure the time themselves.</summary>
public interface INetworkDonationProvider : INetworkProvider
{
    void RequestCatalog(Action<DonationCatalogData> callback);
    void RequestBuyCurrencyPack(uint packId, Action<DonationPurchaseResultData> callback);
    void RequestBuyService(uint serviceId, string payload, Action<DonationPurchaseResultData> callback);
    void RequestCaseCatalog(Action<CaseCatalogData> callback);

    /// <returns>The number of the request; 0 when nothing has been sent.</returns>
    uint RequestOpenCase(uint caseId, bool useStock, uint count, Action<CaseOpenResultData> callback);

    /// <summary>Nobody waits for this request any more.</summary>
    void CancelOpenCase(uint requestId);

    void RequestLotAction(uint openingId, ELotAction action, Action<CaseLotActionResultData> callback);

    /// <summary>The player walks away from all that is still open.</summary>
    void RequestAbandonOpenings();
}

public sealed partial class NetworkDonationProvider : NetworkComponent, INetworkDonationProvider
{
    /// <summary>
    /// Kept apart because each is keyed by its own kind of id: pack 3 and service 3 can both wait
    /// without being taken for each other.
    /// </summary>
    private readonly PendingCallbacks<uint, DonationPurchaseResultData> _packs = new(), _services = new();
    /// <summary>
    /// Keyed by the opening and not by the action, so the OpeningId in the answer is enough to find
    /// the caller.
    /// </summary>
    private readonly PendingCallbacks<uint, CaseLotActionResultData> _lotActions = new();
    /// <summary>
    /// Keyed by the number from RequestOpenCase and not by caseId, so two openings of the same case
    /// each have their own entry.
    /// </summary>
    private readonly PendingCallbacks<uint, CaseOpenResultData> _openings = new();
    private readonly PendingCallback<DonationCatalogData> _catalog = new();
    private readonly PendingCallback<CaseCatalogData> _caseCatalog = new();
    /// <summary>
    /// OnStopClient leaves this alone, so the numbers go on from the last one and do not start
    /// again at 1.
    /// </summary>
    private uint _lastOpenCaseRequestId;
    private HardCurrencyService? _hardCurrency; // null on everybody but the local player

    public void Construct(HardCurrencyService hardCurrency) => _hardCurrency = hardCurrency;

    public void RequestCatalog(Action<DonationCatalogData> callback)
    {
        if (!ClientActive())
            return;

        // Stored before the command goes out, because an answer that found the slot empty would
        // have nobody to go to.
        _catalog.Replace(callback);
        CmdRequestCatalog();
    }

    public void RequestBuyCurrencyPack(uint packId, Action<DonationPurchaseResultData> callback)
    {
        if (!ClientActive())
            return;

        _packs.Add(packId, callback);
        CmdRequestBuyCurrencyPack(packId);
    }

    public void RequestBuyService(uint serviceId, string payload, Action<DonationPurchaseResultData> callback)
    {
        if (!ClientActive())
            return;

        _services.Add(serviceId, callback);
        CmdRequestBuyService(serviceId, payload);
    }

    public void RequestCaseCatalog(Action<CaseCatalogData> callback)
    {
        if (!ClientActive())
            return;

        _caseCatalog.Replace(callback);
        CmdRequestCaseCatalog();
    }

    public uint RequestOpenCase(uint caseId, bool useStock, uint count, Action<CaseOpenResultData> callback)
    {
        if (!ClientActive())
            return 0;

        // Counted up before use, so the first request is 1 and not the 0 that means nothing was
        // sent. The number goes along with the command, and TargetOpenResult looks for it in the
        // answer's RequestId.
        var requestId = unchecked(++_lastOpenCaseRequestId);
        _openings.Add(requestId, callback);
        CmdRequestOpenCase(caseId, useStock, count, requestId);
        return requestId;
    }

    /// <summary>
    /// Only the local callback is dropped. No command goes out, so the server is not told and the
    /// case may still be opened.
    /// </summary>
    public void CancelOpenCase(uint requestId)
    {
        if (ClientActive())
            _openings.Cancel(requestId);
    }

    public void RequestLotAction(uint openingId, ELotAction action, Action<CaseLotActionResultData> callback)
    {
        if (!ClientActive())
            return;

        _lotActions.Add(openingId, callback);
        CmdRequestLotAction(openingId, action);
    }

    public void RequestAbandonOpenings()
    {
        if (ClientActive())
            CmdRequestAbandonOpenings();
    }

    /// <summary>
    /// Whoever waits here belongs to the connection that has ended, and an answer in a later one
    /// must not reach them. A new pending field needs its own line here.
    /// </summary>
    protected override void OnStopClient()
    {
        _packs.Forget();
        _services.Forget();
        _lotActions.Forget();
        _openings.Forget();
        _catalog.Forget();
        _caseCatalog.Forget();
    }

    [Command] private partial void CmdRequestCatalog();
    [Command] private partial void CmdRequestBuyCurrencyPack(uint packId);
    [Command] private partial void CmdRequestBuyService(uint serviceId, string payload);
    [Command] private partial void CmdRequestCaseCatalog();
    [Command] private partial void CmdRequestOpenCase(uint caseId, bool useStock, uint count, uint requestId);
    [Command] private partial void CmdRequestLotAction(uint openingId, ELotAction action);
    [Command] private partial void CmdRequestAbandonOpenings();

    [TargetRpc] private void TargetSendCatalog(DonationCatalogData catalog) => _catalog.Complete(catalog);
    /// <summary>
    /// The item type picks the table, and the item id picks the entry: a result for service 3
    /// completes entry 3 of _services. Any type other than Service goes to _packs.
    /// </summary>
    [TargetRpc] private void TargetPurchaseResult(DonationPurchaseResultData result) => (result.ItemType == EDonationItemType.Service ? _services : _packs).Complete(result.ItemId, result);
    /// <summary>
    /// A balance that comes while there is no service is dropped, not kept until Construct.
    /// </summary>
    [TargetRpc] private void TargetSetHardCurrency(long balance) => _hardCurrency?.SetAmount(balance);
    [TargetRpc] private void TargetSendCaseCatalog(CaseCatalogData catalog) => _caseCatalog.Complete(catalog);
    [TargetRpc] private void TargetOpenResult(CaseOpenResultData result) => _openings.Complete(result.RequestId, result);
    [TargetRpc] private void TargetLotActionResult(CaseLotActionResultData result) => _lotActions.Complete(result.OpeningId, result);
}
