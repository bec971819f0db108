/*
 * Plays the bank and phone screens of one client against the city: a payment and a transfer at
 * once, a transfer to a resident, and the cash machine. The constructor gives Ada $1,000 in the
 * bank, which the expected balances start from. Requests go out through Purse, the city runs for a
 * moment, and the answers come back through callbacks or notices.
 */
using Korvane.Game.Core.Money;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Meta.Phone.States;
using Korvane.LocalWorld.Inhabitants;

namespace Korvane.LocalWorld.Tests.Money;

public sealed class MoneyTests : IDisposable
{
    private readonly TestCity _city = new();
    private readonly Citizen _ada;

    public MoneyTests()
    {
        _ada = _city.Enter(1);
        _city.Say("money 1000 bank");
        _city.Run(0.2);
    }

    public void Dispose() => _city.Dispose();

    [Fact]
    public void A_payment_makes_room_for_a_transfer_and_fails()
    {
        var (answers, heard) = (new List<string>(), _ada.HearNotices());
        Purse.ProcessTransaction(ETransactionType.Phone, 100, result => answers.Add($"payment {result}"));
        Purse.ProcessTransfer("Nobody Known", 50, result => answers.Add($"transfer {result}"));
        // Starting the transfer has already answered the waiting payment with Failure, before the
        // city has run at all. The payment itself still goes through: its $100 moves from bank to
        // phone, as the balances below show.
        Assert.Equal("payment Failure", Assert.Single(answers));

        _city.Run(0.3); // the first reply completes what waits now, and a refusal doesn't wait for the disk
        Assert.Equal("transfer Failure", answers[1]);
        Assert.Equal(["_carNobodyCalled"], heard); // the phone itself says nothing
        Assert.Equal((900ul, 100ul), (Purse.GetMoney(EBalanceType.Bank), Purse.GetMoney(EBalanceType.Phone)));
    }

    [Theory]
    [InlineData("Clara Bell")]
    [InlineData("Клара Белл", Label = "as it stands over her head")]
    public void Who_lives_here_takes_no_money(string name)
    {
        var heard = _ada.HearNotices();
        // Clara has to be in the city before the transfer names her. Either spelling of her name
        // must lead to the same notice.
        using (_city.World.Host.Enter())
            _city.Resolve<Townsfolk>().Invite(Neighbour.Clara);
        Purse.ProcessTransfer(name, 50, static _ => { });
        _city.RunUntil(() => heard.Contains("_residentTakesNothing"));
    }

    /// <summary>
    /// The commission is one percent, rounded up to whole dollars: 500 gives 5 and leaves 495,
    /// while 250 gives 2.5, so the machine keeps 3 and pays out 247.
    /// </summary>
    [Theory]
    [InlineData(500, EBalanceType.Bank, EBalanceType.Cash, true, 495, 5, Label = "the machine keeps one percent")]
    [InlineData(250, EBalanceType.Bank, EBalanceType.Cash, true, 247, 3, Label = "or a little more")]
    [InlineData(1001, EBalanceType.Bank, EBalanceType.Cash, false, 0, 0, Label = "nobody gets more than there is")]
    [InlineData(900, EBalanceType.Cash, EBalanceType.Bank, false, 0, 0, Label = "also when the account has it")]
    [InlineData(10, EBalanceType.Bank, EBalanceType.Phone, false, 0, 0, Label = "a cash machine knows no phones")]
    [InlineData(10, EBalanceType.Bank, EBalanceType.Bank, false, 0, 0, Label = "nothing comes of nothing")]
    public void Cash_machine(ulong amount, EBalanceType from, EBalanceType to, bool success, ulong received, ulong commission)
    {
        var (answer, heard) = (default((bool, ulong, ulong)), _ada.HearNotices());
        _city.Say("atm");
        Purse.TransferRequest(amount, from, to, (isDone, arrived, kept) => answer = (isDone, arrived, kept));
        _city.Run(0.3);
        Assert.Equal((success, received, commission), answer);
        // The bank loses the full amount, commission included: after 500 it holds 500, though only
        // 495 arrived as cash. A refused request leaves all 1,000.
        Assert.Equal(success ? 1000 - amount : 1000, Purse.GetMoney(EBalanceType.Bank));
        Assert.DoesNotContain(heard, static notice => notice.StartsWith("_notificationsNotEnough", StringComparison.Ordinal)); // they send people to a cash machine
    }

    /// <summary>
    /// Looked up on each use, so it belongs to whatever player object the client has at that
    /// moment.
    /// </summary>
    private NetworkMoneyProvider Purse => _ada.Client.LocalPlayer!.Object.Get<NetworkMoneyProvider>();
}
