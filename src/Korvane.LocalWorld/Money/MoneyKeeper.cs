/*
 * Takes bills, transfers and cash machine exchanges from the network and settles them as deals
 * between purses. The commands detach a task that checks the request, awaits the deal and sends
 * the outcome back through the provider; a null refusal means success. An exchange needs
 * OpenMachine first, because that stores the place from which reach is measured. Bills, transfers
 * and exchanges share one PaymentPace, so each of them counts towards the same pace.
 */
using System.Numerics;
using Korvane.Game.Core.Money;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Meta.Phone.States;
using Korvane.LocalWorld.Enterprise;
using Korvane.LocalWorld.Infrastructure.Chronicles;
using Korvane.LocalWorld.Infrastructure.City;
using Korvane.LocalWorld.Infrastructure.Console;
using Korvane.LocalWorld.Infrastructure.Goods;
using Korvane.LocalWorld.Infrastructure.Notices;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Infrastructure.Possibilities;
using Korvane.LocalWorld.Infrastructure.Storage;
using Korvane.LocalWorld.Inhabitants;
using Korvane.LocalWorld.PublicRooms;
using Korvane.LocalWorld.RealEstate;
using Korvane.LocalWorld.Triggers;
using Quillon.Network;
using Quillon.Scopes;
using Quillon.Tasks;

namespace Korvane.LocalWorld.Money;

/// <summary>The bank: payments by phone, money for others, cash machines.</summary>
public sealed class MoneyKeeper(
    WorldPlayers players, Townsfolk townsfolk, Purses purses, Deals deals, Situations situations, TriggerPointsManager points, DoorKeeper doors, CitySurvey city, Homes homes, Leases leases,
    MoneyNotes notes, PaymentPace pace, ConsoleWords words, FrameTasks tasks)
    : INetworkMoneyProviderCommands, INetworkMoneyProviderRequests, IScopeStart
{
    private const float MachineReach = 4; // metres

    public void OnScopeStart()
    {
        // A negative number becomes 0 before the cast, which would otherwise turn it into a huge
        // unsigned sum.
        words.Add("money", "money 1000: and bank or phone at the end", call => tasks.Detach(deals.CloseAsync(
            new(call.Player.Holder, Verb.Given), purses.Earn(call.Player.Holder, (ulong)Math.Max(call.Whole(0), 0), BalanceOf(call)))));
        words.Add("atm", "atm: opens a cash machine", call => OpenMachine(call.Player));
        foreach (var (idStart, machine) in (ReadOnlySpan<(string, string)>)[("cash_", "cash machine"), ("cash_2_", "cash machine 2"), ("cash_3_", "cash machine 3")])
            doors.Offer(idStart, machine, 0.9f, static _ => true, (player, _) => OpenMachine(player));
        tasks.Detach(PlaceMachinesAsync());
    }

    public void CmdProcessTransaction(
        NetworkMoneyProvider provider, ETransactionType transactionType, ulong amount, ClientConnection sender) =>
        tasks.Detach(PayBillAsync(provider, transactionType, amount, sender.Player()));

    public void CmdProcessTransfer(NetworkMoneyProvider provider, string targetNickname, ulong amount, ClientConnection sender) =>
        tasks.Detach(TransferAsync(provider, targetNickname, amount, sender.Player()));

    public void CmdTransferRequest(
        NetworkMoneyProvider provider, ulong amount, EBalanceType from, EBalanceType to, ClientConnection sender) =>
        tasks.Detach(ExchangeAsync(provider, amount, from, to, sender.Player()));

    /// <summary>
    /// Turns a wanted balance into a deal over the difference, with the city on the other side.
    /// With 500 in the purse and 300 wanted, the player pays the city 200; with 300 and 500, the
    /// city pays 200. Comparing first keeps the unsigned subtraction from wrapping.
    /// </summary>
    public void SetMoney(NetworkMoneyProvider provider, EBalanceType type, ulong amount)
    {
        if (players.FindObject(provider.NetId)?.Holder is not { } who)
            return;

        var had = purses.Get(who, type);
        tasks.Detach(deals.CloseAsync(new(who, Verb.Given),
            had > amount ? purses.Pay(who, Holder.City, had - amount, type) : purses.Pay(Holder.City, who, amount - had, type)));
    }

    public void SendTransactionResult(NetworkMoneyProvider provider, EResult result) => provider.Server.TargetTransactionResult(result);

    public void OpenCashMachine(NetworkMoneyProvider provider)
    {
        if (players.FindObject(provider.NetId) is { } player)
            OpenMachine(player);
    }

    public void SendTransferResult(NetworkMoneyProvider provider, bool success, ulong receivedAmount, ulong commission) =>
        provider.Server.TargetTransferResult(success, receivedAmount, commission);

    private async Task PlaceMachinesAsync()
    {
        // Numbers start at 1, so the first machine of the plan becomes cash_1.
        foreach (var (i, place) in (await city.GetPlanAsync()).CashMachines.Index())
            points.Add($"cash_{i + 1}", "_offerCash", place, OpenMachine, radius: 0.8f); // some stand beside a door
    }

    /// <summary>
    /// Trigger points, doors, the console and the provider's request all end here, so the check of
    /// possibilities holds for each way of opening a machine.
    /// </summary>
    private void OpenMachine(WorldPlayer player)
    {
        if (player.Answer(situations.Check(player, EPossibility.Shop)) != EResult.Success)
            return;

        // This is where the player stood, not where the machine is. ExchangeAsync measures
        // MachineReach from here, so it also works for a machine opened from the console.
        player.Visit<Machine>().Place = player.Position;
        player.Get<NetworkMoneyProvider>().Server.TargetOpenCashMachine();
    }

    /// <summary>The phone only waits for the answer, so a refusal is told from here.</summary>
    private async Task PayBillAsync(NetworkMoneyProvider provider, ETransactionType type, ulong amount, WorldPlayer player)
    {
        var who = player.Holder;
        // Zero is refused before the pace is asked, and the pace before any money moves. A
        // business bill from somebody who owns none falls through to the last case and is refused
        // like an unknown type.
        var refusal = amount == 0 ? Impossible : pace.Check(player) ?? type switch
        {
            ETransactionType.Phone => await deals.CloseAsync(
                new(who, Verb.Paid, "phone", Money: (long)amount), purses.Pay(who, who, amount, EBalanceType.Bank, EBalanceType.Phone)),
            ETransactionType.House or ETransactionType.Apartment => await homes.PayTaxAsync(who, amount),
            ETransactionType.Business when leases.FindOwned(who) is { } business => await deals.CloseAsync(
                new(who, Verb.Paid, $"business {business.Id}", Money: (long)amount), purses.Pay(who, Holder.Business(business.Id), amount, EBalanceType.Bank)),
            _ => Impossible,
        };
        provider.Server.TargetTransactionResult(player.Answer(refusal));
    }

    private async Task TransferAsync(NetworkMoneyProvider provider, string targetNickname, ulong amount, WorldPlayer player)
    {
        var target = townsfolk.FindPlayer(targetNickname, out var nobody);
        // The order matters: an unknown receiver, then oneself or a zero sum, then the pace, and
        // only then the deal. The refusal from FindPlayer keeps its words, but its result becomes
        // Failure.
        var refusal = target is null ? nobody! with { Result = EResult.Failure } : target == player || amount == 0 ? Impossible : pace.Check(player) ?? await deals.CloseAsync(
            new(player.Holder, Verb.Given, Money: (long)amount, With: target.Holder), purses.Pay(player.Holder, target.Holder, amount, EBalanceType.Bank));
        // Only after the deal has closed, or the receiver would read of money that never came.
        if (refusal is null)
            notes.Tell(target!, player, player.Nickname, amount);
        provider.Server.TargetTransactionResult(player.Answer(refusal));
    }

    private async Task ExchangeAsync(NetworkMoneyProvider provider, ulong amount, EBalanceType from, EBalanceType to, WorldPlayer player)
    {
        var who = player.Holder;
        // The commission is part of the amount, not added to it. If the fee for 1000 were 10, the
        // purse would lose 1000, 990 would arrive and 10 would go to the city. The fee must not
        // exceed the amount, since these numbers are unsigned.
        var commission = CashMachineFee.Of(amount);
        // Only cash to bank or bank to cash passes, and only after a machine was opened. Reach is
        // checked before the pace, so an attempt from too far away does not reach the pace check.
        var isPossible = amount > 0 && ((from, to) is (EBalanceType.Cash, EBalanceType.Bank) or (EBalanceType.Bank, EBalanceType.Cash))
            && player.Visit<Machine>().Place is { } machine && player.Answer(player.CheckReach(machine, MachineReach) ?? pace.Check(player)) == EResult.Success;
        // Paying in records the whole amount; a withdrawal records only the commission as spent.
        var fact = to == EBalanceType.Bank
            ? new Fact(who, Verb.PaidIn, Money: (long)amount)
            : new Fact(who, Verb.Paid, "cash machine", Money: (long)commission);
        // Both payments belong to one deal and draw on the same balance, which therefore has to
        // cover the full amount. The deal is not tried when the checks have failed.
        var isDone = isPossible && player.Answer(AtMachine(await deals.CloseAsync(fact,
            purses.Pay(who, who, amount - commission, from, to), purses.Pay(who, Holder.City, commission, from)))) == EResult.Success;
        // The answer goes out after a failure too, with zeros for both sums.
        provider.Server.TargetTransferResult(isDone, isDone ? amount - commission : 0, isDone ? commission : 0);
    }

    /// <summary>Whoever stands there isn't told where to find one.</summary>
    private static Refusal? AtMachine(Refusal? refusal) => refusal is { Result: EResult.NotEnoughMoney } ? refusal with { Key = "_notEnoughMoney" } : refusal;

    private static Refusal Impossible => new("_notAllowed", EResult.Failure);

    /// <summary>
    /// "money 1000 bank" gives Bank, whatever the case of the letters. A missing or unknown word
    /// gives Cash.
    /// </summary>
    private static EBalanceType BalanceOf(ConsoleCall call) =>
        call.Arguments.Length > 1 && Enum.TryParse<EBalanceType>(call.Text(1), ignoreCase: true, out var type) ? type : EBalanceType.Cash;

    private sealed class Machine
    {
        /// <summary>Null for who has not opened any.</summary>
        public Vector3? Place { get; set; }
    }
}
