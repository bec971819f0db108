/*
 * Runs prize openings from payment to delivery. OpenAsync first settles what is left over, then
 * pays and draws in one deal, which puts the prizes into CaseRecord.Won. They wait there until
 * ActAsync takes, sells or sends one on, or AbandonAsync clears them all. Both pair Settle with
 * the payout in a single deal, so a prize leaves the list together with its delivery. Each change
 * of the record in a deal goes through Change, which can put the earlier copy back.
 */
using Korvane.Content.Donation;
using Korvane.Game.Core.Logging;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Meta.Donation;
using Korvane.LocalWorld.Admin;
using Korvane.LocalWorld.Infrastructure.Chronicles;
using Korvane.LocalWorld.Infrastructure.Goods;
using Korvane.LocalWorld.Infrastructure.Notices;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Infrastructure.Storage;
using Korvane.LocalWorld.Vehicles.Ownership;
using Quillon;
using Quillon.Maths;
using Quillon.Scopes;
using Quillon.Tasks;

namespace Korvane.LocalWorld.Donation;

/// <summary>
/// Draws prizes, and keeps each one from the payment until its winner has it. Whatever is left behind, by a closed window or a
/// lost line, is paid out or becomes a gift.
/// </summary>
public sealed class Cases(
    WorldPlayers players, WorldState state, Deals deals, Purses purses, Stores stores, Gifts gifts, Garages garages, Presents presents, AuditLog log, FrameTasks tasks, RandomSource random)
    : IScopeStart
{
    /// <summary>
    /// OpenAsync turns down 0 or 6 with Failure, before the balance is looked at.
    /// </summary>
    private const uint MostAtOnce = 5;

    private readonly CaseRollService _rolls = new(random);

    /// <summary>
    /// Prizes that are still waiting from an earlier visit are settled on entering. The event can't
    /// wait for a task, hence the detaching.
    /// </summary>
    public void OnScopeStart() => players.Entered += player => tasks.Detach(AbandonAsync(player));

    public CaseCatalogData CatalogOf(WorldPlayer player)
    {
        // A case without an entry in the stock shows 0. The copy made by "with" leaves the shared
        // table as it is, since the count differs from player to player.
        var stock = player.State.Get<CaseRecord>().Stock;
        return new(IsReady: true, [.. KvTable.Cases.Select(data => data with { StockCount = stock.GetValueOrDefault(data.Id) })]);
    }

    /// <summary>
    /// Sets the stock and doesn't add to it: 3 given to somebody with 2 left makes 3. No deal is
    /// closed here, so Keep is called directly.
    /// </summary>
    public void GiveOpenings(WorldPlayer player, uint caseId, uint count)
    {
        player.State.Get<CaseRecord>().Stock[caseId] = count;
        state.Keep(player.Holder);
    }

    public async Task<CaseOpenResultData> OpenAsync(WorldPlayer player, uint caseId, bool usesStock, uint count, uint requestId)
    {
        await AbandonAsync(player); // the answer to an earlier opening got lost
        var (who, record) = (player.Holder, player.State.Get<CaseRecord>());
        // An unknown id gives a default value whose Lots are null, which is how the next check
        // tells an unknown case from a bad count.
        var data = Array.Find(KvTable.Cases, data => data.Id == caseId);
        if (data.Lots is null || count is 0 or > MostAtOnce)
            return Answer(data.Lots is null ? ECaseOpenResult.UnknownCase : ECaseOpenResult.Failure, []);

        // Stock is used up first and the rest is paid for. With 1 in stock, a count of 3 and a
        // price of 100, free is 1 and 200 KV are due.
        var free = usesStock ? Math.Min(record.Stock.GetValueOrDefault(caseId), count) : 0;
        // Looked at before the deal so that a lack of KV gets its own answer; a refusal by the
        // deal itself comes out as plain Failure.
        if (purses.KvOf(who) < data.Price * (count - free))
            return Answer(ECaseOpenResult.NotEnoughHardCurrency, []);

        (WonPrize Prize, CaseRollResult Roll)[] won = [];
        // Payment and draw stand or fall together. The array is filled from inside the deal, so it
        // counts only when there is no refusal.
        var refusal = await deals.CloseAsync(new(who, Verb.Bought, $"case {caseId}", count),
            purses.PayKv(who, Holder.City, data.Price * (count - free)), Change(who, record =>
            {
                won = Draw(record, data, free, count);
                return null;
            }));
        // The first draws are those from stock, as in Draw, so the index alone tells which were
        // free. After a refusal the list is empty and nothing is logged.
        foreach (var (i, (prize, roll)) in (refusal is null ? won : []).Index())
            Record(player, "open", prize, credited: 0, isPaidFromStock: i < free, roll);
        return refusal is null
            ? Answer(ECaseOpenResult.Success, [.. won.Select(one => new CaseLotResultData(one.Prize.Opening, one.Prize.Lot, one.Roll.Lot.MaterialIndex, FindBlock(who, one.Roll.Lot)))])
            : Answer(ECaseOpenResult.Failure, []);

        // Reads balance and stock anew at the moment of answering, so one function serves for
        // answers before and after the deal.
        CaseOpenResultData Answer(ECaseOpenResult result, CaseLotResultData[] lots) =>
            new(result, requestId, caseId, purses.KvOf(who), player.State.Get<CaseRecord>().Stock.GetValueOrDefault(caseId), lots);
    }

    /// <summary>
    /// Settles one waiting prize as its winner wishes. A refusal is turned into the answer that
    /// tells them why it didn't work.
    /// </summary>
    public async Task<CaseLotActionResultData> ActAsync(WorldPlayer player, uint opening, ELotAction action)
    {
        var (who, settled) = (player.Holder, player.Visit<Settled>().Actions);
        // The same action asked for again after it has succeeded gets Success without a second
        // payout; another action on that opening gets UnknownOpening.
        if (player.State.Get<CaseRecord>().Won.Find(won => won.Opening == opening) is not { } prize)
            return Answer(settled.TryGetValue(opening, out var done) && done == action ? ELotActionResult.Success : ELotActionResult.UnknownOpening);

        var lot = LotOf(prize);
        // Money of either sort can only be taken. Undefined values have to stop here, because the
        // switch below treats whatever is neither Take nor Sell as a gift.
        if (!Enum.IsDefined(action) || (action != ELotAction.Take && !IsThing(lot)))
            return Answer(ELotActionResult.NotApplicable);

        // Settle and the delivery share the deal: if the prize is gone, nothing is delivered, and
        // if the delivery is refused, the prize isn't used up.
        var refusal = await deals.CloseAsync(new(who, action == ELotAction.Sell ? Verb.Sold : Verb.Won, NameOf(lot), lot.Count), [Settle(who, prize), .. action switch
        {
            ELotAction.Take => PayOut(who, lot),
            ELotAction.Sell => [purses.PayKv(Holder.City, who, lot.SellPrice)],
            _ => [gifts.Send(who, GiftOf(lot))],
        }]);
        if (refusal is null)
        {
            // Noted only after success, so that a refused action can be tried again.
            settled[opening] = action;
            Record(player, $"{action}".ToLowerInvariant(), prize, action == ELotAction.Sell ? lot.SellPrice : 0);
            if (action == ELotAction.Take && lot.Type == ELotType.Vehicle)
                player.Notify(ENotificationType.Success, "_carGiven");
        }

        // The order of the arms matters: a missing parking place is known by its key, then any
        // refusal but NotSaved for taking an item is answered as lack of room.
        return Answer(refusal switch
        {
            null => ELotActionResult.Success,
            { Key: "_caseTakeNoParkingSlot" } => ELotActionResult.NoParkingSlot,
            { Key: not Deals.NotSaved } when action == ELotAction.Take && lot.Type == ELotType.InventoryItem => ELotActionResult.NoInventoryRoom,
            _ => ELotActionResult.Failure,
        });

        CaseLotActionResultData Answer(ELotActionResult result) => new(result, opening, action, purses.KvOf(who));
    }

    /// <summary>Money is paid out, the rest becomes gifts.</summary>
    public async Task AbandonAsync(WorldPlayer player)
    {
        // Goes over a copy, because Settle removes from the same list during the loop.
        foreach (var prize in player.State.Get<CaseRecord>().Won.ToArray())
        {
            var (who, lot) = (player.Holder, LotOf(prize));
            // One deal for each prize, and its refusal isn't read, so one that can't be settled
            // doesn't hold up the next.
            await deals.CloseAsync(new(who, Verb.Won, NameOf(lot), lot.Count),
                [Settle(who, prize), .. IsThing(lot) ? [gifts.Send(who, GiftOf(lot))] : PayOut(who, lot)]);
        }

        // The player may have left while the deals were closing. Otherwise the balance is sent
        // even if nothing was waiting.
        if (player.Object is not null)
            player.Get<NetworkDonationProvider>().Server.TargetSetHardCurrency(purses.KvOf(player.Holder));
    }

    /// <param name="roll">Only of an opening.</param>
    private void Record(WorldPlayer player, string what, WonPrize prize, int credited, bool isPaidFromStock = false, CaseRollResult roll = default)
    {
        var lot = LotOf(prize);
        log.Write(new CaseLogEntry(player.CharacterId, player.Nickname, what, prize.Case, lot.Id, lot.MaterialIndex, lot.SellPrice, credited, isPaidFromStock,
            Array.Find(KvTable.Cases, data => data.Id == prize.Case).Price, (long)Math.Round(roll.Deficit), roll.IsGuaranteed, CaseRollService.FormulaVersion));
    }

    /// <summary>
    /// Runs inside the deal of OpenAsync. Each result enters the history before the next roll, so
    /// later draws of the same opening already reckon with the earlier ones.
    /// </summary>
    private (WonPrize Prize, CaseRollResult Roll)[] Draw(CaseRecord record, CaseData data, uint free, uint count)
    {
        var won = new (WonPrize Prize, CaseRollResult Roll)[count];
        for (var i = 0; i < count; i++)
        {
            var stats = new CaseStats(record.Openings.Sum(static opening => opening.Spent), record.Openings.Sum(static opening => opening.Returned), (uint)record.Openings.Count);
            var roll = _rolls.Roll(data, stats, KvTable.Economy);
            // A draw from stock counts as 0 spent: with a price of 100, one free and three drawn,
            // the history gets 0, 100 and 100.
            record.Openings.Add(new(i < free ? 0 : data.Price, roll.Lot.ValueKv));
            // One is added each time, so dropping the oldest one is enough to keep to the window.
            if (record.Openings.Count > KvTable.Economy.WindowSize)
                record.Openings.RemoveAt(0);
            won[i] = (new(++record.LastOpening, data.Id, roll.Lot.Id), roll);
            record.Won.Add(won[i].Prize);
        }

        // Needs free to be no more than the stock, because uint would wrap round below 0;
        // OpenAsync passes the lesser of stock and count.
        record.Stock[data.Id] = record.Stock.GetValueOrDefault(data.Id) - free;
        return won;
    }

    /// <summary>
    /// Advice for the window only: each prize is looked at by itself, so two vehicles may both show
    /// None with one place left. The deal in ActAsync decides.
    /// </summary>
    private ELotTakeBlock FindBlock(Holder who, CaseLotData lot) => lot.Type switch
    {
        ELotType.Vehicle when !garages.HasPlace(who) => ELotTakeBlock.NoParkingSlot,
        ELotType.InventoryItem when !stores.Of(who).CanAddItem(GiftOf(lot).Item) => ELotTakeBlock.NoInventoryRoom,
        _ => ELotTakeBlock.None,
    };

    private IEnumerable<Step> PayOut(Holder who, CaseLotData lot) =>
        lot.Type == ELotType.HardCurrency ? [purses.PayKv(Holder.City, who, lot.Value)] : presents.HandOver(who, GiftOf(lot));

    /// <summary>
    /// Not for hard currency, whose value the last arm would read as the id of an item. PayOut and
    /// the IsThing checks keep it away.
    /// </summary>
    private Gift GiftOf(CaseLotData lot) => lot.Type switch
    {
        ELotType.Money => new(Money: (ulong)lot.Value),
        ELotType.Vehicle => new(Vehicle: (uint)lot.Value),
        _ => presents.ThingOf((uint)lot.Value, lot.Count, lot.MaterialIndex),
    };

    /// <summary>
    /// WonPrize is a record and is found by its values. Remove returns false when it has been
    /// settled already, and that refusal stops a second payout.
    /// </summary>
    private Step Settle(Holder who, WonPrize prize) => Change(who, record => record.Won.Remove(prize) ? null : new("_giftGone"));

    /// <summary>
    /// Undoing puts a different CaseRecord object in place, so a reference from before may be out
    /// of date. That is why the record is looked up again in each delegate.
    /// </summary>
    private Step Change(Holder who, Func<CaseRecord, Refusal?> change) => new(who, Holder.City, () =>
    {
        var before = state.Of(who).Get<CaseRecord>().Copy();
        return () => state.Of(who).Set(before);
    }, () => change(state.Of(who).Get<CaseRecord>()), static () => null);

    /// <summary>
    /// Throws when the table lacks the case or the lot, so ids that waiting prizes refer to have to
    /// stay in KvTable.
    /// </summary>
    private static CaseLotData LotOf(WonPrize prize) => KvTable.Cases.First(data => data.Id == prize.Case).Lots!.First(lot => lot.Id == prize.Lot);

    private static bool IsThing(CaseLotData lot) => lot.Type is ELotType.Vehicle or ELotType.InventoryItem;

    private static string NameOf(CaseLotData lot) => lot.Type switch
    {
        ELotType.Vehicle => $"vehicle {lot.Value}",
        ELotType.InventoryItem => $"item {lot.Value}",
        _ => "money",
    };

    /// <summary>An answer may get lost, and be asked for again.</summary>
    private sealed class Settled
    {
        public Dictionary<uint, ELotAction> Actions { get; } = [];
    }
}
