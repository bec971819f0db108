/*
 * Passes the requests of a client's donation window on to KvSales and Cases, and sends what they
 * return through the provider that asked. Catalogs are answered at once; purchases, openings and
 * prize actions run as detached tasks, because the commands return nothing that could be awaited.
 * It keeps no state and leaves the checking of ids, counts and balances to those two services. Two
 * console words give out KV and free openings.
 */
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Meta.Donation;
using Korvane.LocalWorld.Infrastructure.Chronicles;
using Korvane.LocalWorld.Infrastructure.Console;
using Korvane.LocalWorld.Infrastructure.Goods;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Infrastructure.Storage;
using Quillon.Network;
using Quillon.Scopes;
using Quillon.Tasks;

namespace Korvane.LocalWorld.Donation;

/// <summary>Answers the KV shop.</summary>
public sealed class DonationKeeper(KvSales sales, Cases cases, Deals deals, Purses purses, ConsoleWords words, FrameTasks tasks)
    : INetworkDonationProviderCommands, IScopeStart
{
    public void OnScopeStart()
    {
        words.Add("kv", "kv 500: so much more in your account", call => tasks.Detach(GiveAsync(call.Player, call.Whole(0))));
        // The first number is the case, the second how many. GiveOpenings replaces the stock, so
        // "cases 1 3" leaves three, whatever was there before.
        words.Add("cases", "cases 1 3: three openings of the first one for nothing", call => cases.GiveOpenings(call.Player, (uint)call.Whole(0), (uint)call.Whole(1)));
    }

    public void CmdRequestCatalog(NetworkDonationProvider provider, ClientConnection sender) => provider.Server.TargetSendCatalog(sales.CatalogOf(sender.Player()));

    public void CmdRequestBuyCurrencyPack(NetworkDonationProvider provider, uint packId, ClientConnection sender) =>
        Answer(provider, sales.SellPackAsync(sender.Player(), packId));

    public void CmdRequestBuyService(NetworkDonationProvider provider, uint serviceId, string payload, ClientConnection sender) =>
        Answer(provider, sales.SellServiceAsync(sender.Player(), serviceId, payload));

    public void CmdRequestCaseCatalog(NetworkDonationProvider provider, ClientConnection sender) => provider.Server.TargetSendCaseCatalog(cases.CatalogOf(sender.Player()));

    /// <summary>
    /// The requestId comes back unchanged in the result, which ties the answer to its request.
    /// </summary>
    public void CmdRequestOpenCase(NetworkDonationProvider provider, uint caseId, bool useStock, uint count, uint requestId, ClientConnection sender)
    {
        tasks.Detach(OpenAsync());

        async Task OpenAsync() => provider.Server.TargetOpenResult(await cases.OpenAsync(sender.Player(), caseId, useStock, count, requestId));
    }

    public void CmdRequestLotAction(NetworkDonationProvider provider, uint openingId, ELotAction action, ClientConnection sender)
    {
        tasks.Detach(ActAsync());

        async Task ActAsync() => provider.Server.TargetLotActionResult(await cases.ActAsync(sender.Player(), openingId, action));
    }

    /// <summary>
    /// Sends no result of its own: AbandonAsync reports the new balance when it is through.
    /// </summary>
    public void CmdRequestAbandonOpenings(NetworkDonationProvider provider, ClientConnection sender) => tasks.Detach(cases.AbandonAsync(sender.Player()));

    /// <summary>
    /// The purchase is already under way when it gets here; this only waits for it and sends the
    /// result. If it throws, no answer goes out.
    /// </summary>
    private void Answer(NetworkDonationProvider provider, Task<DonationPurchaseResultData> purchase)
    {
        tasks.Detach(AnswerAsync());

        async Task AnswerAsync() => provider.Server.TargetPurchaseResult(await purchase);
    }

    /// <summary>
    /// The refusal isn't looked at, since the balance sent afterwards is read from the purse and is
    /// right whether or not the deal went through.
    /// </summary>
    private async Task GiveAsync(WorldPlayer player, int amount)
    {
        await deals.CloseAsync(new(player.Holder, Verb.Given, "KV"), purses.PayKv(Holder.City, player.Holder, amount));
        player.Get<NetworkDonationProvider>().Server.TargetSetHardCurrency(purses.KvOf(player.Holder));
    }
}
