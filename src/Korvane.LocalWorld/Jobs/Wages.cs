using Korvane.Game.Core.Money;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Infrastructure.Utils;
using Korvane.LocalWorld.Infrastructure.Chronicles;
using Korvane.LocalWorld.Infrastructure.City;
using Korvane.LocalWorld.Infrastructure.Goods;
using Korvane.LocalWorld.Infrastructure.Notices;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Infrastructure.Storage;
using Korvane.LocalWorld.Premium;
using Quillon.Scopes;
using Quillon.Tasks;

namespace Korvane.LocalWorld.Jobs;

/// <summary>What the city pays for, and how much of it. Only an officer's tickets bring honest work near its limit.</summary>
/// <param name="Name">Saved under it.</param>
/// <param name="MostAnHour">Dollars, from the first payment on.</param>
/// <param name="SecondsBetween">Until the same patient, prisoner, author or wall pays the same worker again.</param>
public sealed record PaidWork(string Name, ulong MostAnHour, double SecondsBetween = 0, EBalanceType Into = EBalanceType.Cash)
{
    private const ulong NoLimit = ulong.MaxValue;

    public static readonly PaidWork
        Salary = new("salary", NoLimit, Into: EBalanceType.Bank), // comes once an hour
        Load = new("load", 15_000),
        Shift = new("shift", NoLimit) { PaidKey = "_notificationsPorterPaid" }, // a porter's loads
        Taxi = new("taxi", 25_000),
        Lorry = new("lorry", 30_000),
        Farm = new("farm", 18_000),
        Revival = new("revival", 30_000, 600),
        Pill = new("pill", 12_000, 300),
        Arrest = new("arrest", 35_000, 3600, EBalanceType.Bank),
        Ticket = new("ticket", 1_500, Into: EBalanceType.Bank), // or friends with money to burn would make an officer rich
        Advert = new("advert", 8_000, 300),
        Guard = new("guard", 7_500, Into: EBalanceType.Bank) { PaidKey = "_guardPaid" },
        Drawing = new("drawing", 10_000, 600) { PaidKey = "_gangRoundDone" },
        CrateRun = new("crate run", 4_000),
        Late = new("late", NoLimit, Into: EBalanceType.Bank) { PaidKey = "_notificationsPayday" }; // what the disk has refused

    /// <summary>What is paid in one sum when it ends, see <see cref="Wages.Owe"/>.</summary>
    public static IReadOnlyList<PaidWork> InOneSum { get; } = [Shift, Guard, Drawing, Late];

    public bool IsLimited => MostAnHour != NoLimit;

    /// <summary>What somebody then reads, with the money.</summary>
    public string PaidKey { get; private init; } = "";
}

/// <summary>What somebody gets for a piece of work, in the deal with these steps.</summary>
/// <param name="Less">Why it isn't more; null when it is all that the work is worth.</param>
public sealed record Wage(Person Who, ulong Paid, Refusal? Less, params Step[] Steps)
{
    /// <param name="key">The money is the last parameter of this text.</param>
    public void Tell(string key, params string[] parameters)
    {
        Who.Notify(ENotificationType.Success, key, [.. parameters, MoneyFormatter.Format(Paid)]);
        Explain();
    }

    /// <summary>Silent when there is nothing to explain.</summary>
    public void Explain()
    {
        if (Less is not null)
            Who.Notify(ENotificationType.Log, Less.Key, Less.Parameters);
    }
}

/// <summary>Pays all work for the city. Whoever has had the most that it pays in an hour may go on, for less or for nothing.</summary>
public sealed class Wages(Deals deals, Purses purses, Perks perks, WorldPlayers players, WorldTime time, WorldState state, Tidings tidings, FrameTasks tasks) : IScopeStart
{
    private const double Hour = 3600;

    public void OnScopeStart()
    {
        players.Entered += player =>
        {
            foreach (var work in PaidWork.InOneSum)
                PayOwed(player, work);
        };
        state.Saved += isWritten =>
        {
            foreach (var player in players.All)
            {
                if (isWritten)
                    PayOwed(player, PaidWork.Late);
            }
        };
    }

    /// <summary>A little more to those who have it easier.</summary>
    public ulong For(Holder who, ulong pay) => (ulong)MathF.Round(pay * perks.Of(who).JobPay);

    /// <summary>For a deal that is closed at once. Whatever else it does goes through, also when nothing is paid.</summary>
    /// <param name="of">Who pays again only after a while, where the work says so.</param>
    /// <param name="number">The same for somebody who lives here.</param>
    public Wage Earn(Person who, PaidWork work, ulong pay, Holder of = default, string number = "")
    {
        if (who is not WorldPlayer || !work.IsLimited)
            return new(who, pay, null, purses.Earn(who.Holder, pay, work.Into));

        var same = of != Holder.City ? $"{of}" : number;
        if (same.Length > 0 && time.Check(who.Holder, KeyOf(work, same)) is { } early)
            return new(who, 0, PaidAlready(early));

        var hour = HourOf(who.Holder, work);
        var paid = Math.Min(pay, work.MostAnHour - Math.Min(hour.Paid, work.MostAnHour));
        Refusal? less = paid == pay ? null : new("_jobPaidHour", Parameters: [FormatUtils.TimerMinutesFormat((uint)Math.Ceiling(hour.EndsAt - time.Now))]);
        if (paid == 0)
            return new(who, 0, less);

        Step[] steps = [purses.Earn(who.Holder, paid, work.Into), Count(who.Holder, work, paid)];
        return new(who, paid, less, same.Length > 0 ? [.. steps, time.Once(who.Holder, KeyOf(work, same), work.SecondsBetween)] : steps);
    }

    /// <summary>The same for what is paid later, in one sum: it counts at once.</summary>
    public Wage Promise(WorldPlayer who, PaidWork work, ulong pay)
    {
        var wage = Earn(who, work, pay);
        if (wage.Paid > 0)
            Count(who.Holder, work, wage.Paid).Put();
        state.Keep(who.Holder); // with what is owed for it in the same frame, or a killed world would owe nothing
        return wage with { Steps = [] };
    }

    /// <summary>For pieces that are paid together later: null when this one counts, and then it doesn't for a while.</summary>
    public Refusal? CountPiece(WorldPlayer who, PaidWork work, string piece)
    {
        if (time.Again(who.Holder, KeyOf(work, piece), work.SecondsBetween) is { } early)
            return PaidAlready(early);

        state.Keep(who.Holder); // as above
        return null;
    }

    /// <summary>For work with which nothing else changes hands. What the disk refuses comes when there is room again.</summary>
    /// <param name="done">What has been worked. The money is added here.</param>
    /// <returns>Whether it is done; else they have read why not.</returns>
    public async Task<bool> PayAsync(Wage wage, Fact done)
    {
        if (await TryPayAsync(wage, done))
            return true;

        if (wage.Who is WorldPlayer who)
            Owe(who, PaidWork.Late, wage.Paid);
        return false;
    }

    /// <summary>The same for whoever tries again.</summary>
    public async Task<bool> TryPayAsync(Wage wage, Fact done) =>
        wage.Who.Answer(await deals.CloseAsync(done with { Money = (long)wage.Paid }, wage.Steps)) == EResult.Success;

    /// <summary>
    /// For work that is paid in one sum, by <see cref="PayOwed"/> when it ends. What a lost connection or a stopped world leaves unpaid
    /// comes with the next arrival in the city.
    /// </summary>
    public void Owe(WorldPlayer who, PaidWork work, double pay)
    {
        var unpaid = who.State.Get<Earnings>().Unpaid;
        unpaid[work.Name] = unpaid.GetValueOrDefault(work.Name) + pay;
    }

    public ulong OwedTo(WorldPlayer who, PaidWork work) => (ulong)Math.Round(who.State.Find<Earnings>()?.Unpaid.GetValueOrDefault(work.Name) ?? 0);

    public void PayOwed(WorldPlayer who, PaidWork work)
    {
        if (OwedTo(who, work) is > 0 and var pay)
            tasks.Detach(PayOwedAsync(who, work, pay));
    }

    private async Task PayOwedAsync(WorldPlayer who, PaidWork work, ulong pay)
    {
        Owe(who, work, -(double)pay);
        var wage = Earn(who, work, pay);
        if (!await PayAsync(wage, new(who.Holder, Verb.Earned, work.Name)))
            return;

        tidings.Tell(who.Holder, ENotificationType.Success, work.PaidKey, MoneyFormatter.Format(wage.Paid)); // leaving ends a shift, too
        wage.Explain();
    }

    private static string KeyOf(PaidWork work, string same) => $"{work.Name} of {same}";

    private static Refusal PaidAlready(Refusal early) => early with { Key = "_jobPaidAlready" };

    private PaidHour HourOf(Holder who, PaidWork work) =>
        state.Of(who).Get<PaidHours>().Hours.GetValueOrDefault(work.Name) is { } hour && hour.EndsAt > time.Now ? hour : new(time.Now + Hour, 0);

    private Step Count(Holder who, PaidWork work, ulong paid)
    {
        var hours = state.Of(who).Get<PaidHours>().Hours;
        return new(who, who, () =>
        {
            var before = hours.GetValueOrDefault(work.Name);
            return () =>
            {
                if (before is null)
                    hours.Remove(work.Name);
                else
                    hours[work.Name] = before;
            };
        }, static () => null, () =>
        {
            var hour = HourOf(who, work);
            foreach (var (name, known) in hours)
            {
                if (known.EndsAt <= time.Now)
                    hours.Remove(name);
            }

            hours[work.Name] = hour with { Paid = hour.Paid + paid };
            return null;
        });
    }

    private sealed record PaidHour(double EndsAt, ulong Paid);

    /// <summary>By the work's name.</summary>
    private sealed class PaidHours
    {
        public Dictionary<string, PaidHour> Hours { get; init; } = [];
    }

    private sealed class Earnings
    {
        /// <summary>Dollars, by the work's name.</summary>
        public Dictionary<string, double> Unpaid { get; init; } = [];

        /// <summary>Older saves have only a porter's.</summary>
        public ulong Money { init => Unpaid[PaidWork.Shift.Name] = value; }
    }
}
