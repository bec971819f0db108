using Korvane.Content.Fraction.Police;
using Korvane.Game.Core.Money;
using Korvane.Game.Core.Player;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Infrastructure.Extensions;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Infrastructure.Network.NetworkProviders.Fraction;
using Korvane.Game.Meta.Fraction.Police;
using Korvane.LocalWorld.Demorgan;
using Korvane.LocalWorld.Infrastructure.Chronicles;
using Korvane.LocalWorld.Infrastructure.City;
using Korvane.LocalWorld.Infrastructure.Goods;
using Korvane.LocalWorld.Infrastructure.Notices;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Infrastructure.Storage;
using Korvane.LocalWorld.Jobs;
using Quillon;
using Quillon.Scopes;
using Quillon.Tasks;

namespace Korvane.LocalWorld.Fraction.Police;

/// <summary>Somebody has to pay, to the city, and the officer gets a tenth. One ticket at a time, open until it is answered, one of the two has left, or
/// the citizen is taken away.</summary>
public sealed class Tickets(Deals deals, Purses purses, Wages wages, Wanted wanted, Jail jail, WorldTime time, FrameTasks tasks) : IScopeStart
{
    private const double ThinkSeconds = 3, SecondsBetween = 300;

    private readonly List<TicketPaymentResponse> _open = [];

    public void OnScopeStart() => jail.Locking += static player => player.Visit<Form>().Shown = null; // the cell has closed it

    public Refusal? Check(Person citizen, uint price) => price is < LawBook.LeastTicket or > LawBook.HighestTicket ? new("_ticketRange")
        : IsWaiting(citizen) ? new("_ticketWaits")
        : citizen is WorldPlayer || wanted.IsGuilty(citizen) ? null : new("_ticketInnocent");

    /// <summary>True once it is paid. Whoever reaches into the wrong pocket is asked again, as long as another one holds enough.</summary>
    public async Task<bool> IssueAsync(Person officer, Person citizen, string cause, uint price)
    {
        if (Check(citizen, price) is { } refusal)
        {
            officer.Answer(refusal);
            return false;
        }

        while (officer.Object is not null && citizen.Object is not null)
        {
            if (await AskAsync(officer, citizen, cause, price) is not { } answer)
            {
                officer.Notify(ENotificationType.Log, "_ticketOver");
                return false;
            }

            if (answer.Status == ETicketPaymentStatus.Refuse || citizen.Object is null)
                break;
            if (await PayAsync(officer, citizen, price, answer.PaymentType))
                return true;
            if (purses.PocketFor(citizen.Holder, price) is null)
                break;
        }

        officer.Notify(ENotificationType.Warning, "_ticketUnpaid");
        return false;
    }

    /// <summary>The form stays as it is until it is answered. Whoever still reads a ticket that is over sees the next one first.</summary>
    public void Answer(WorldPlayer citizen, PaymentStatus status)
    {
        var (form, waiting) = (citizen.Visit<Form>(), FindOpen(citizen));
        var isRead = form.Shown == waiting;
        form.Shown = null;
        if (waiting is not null && isRead && status.PaymentType is EBalanceType.Cash or EBalanceType.Bank)
        {
            citizen.Get<NetworkPoliceFractionProvider>().ChangeTicketStatus(status);
            return;
        }

        citizen.Notify(ENotificationType.Log, "_ticketOver");
        if (waiting is not null)
            Show(citizen, waiting);
    }

    private static void Show(WorldPlayer citizen, TicketPaymentResponse ticket)
    {
        citizen.Visit<Form>().Shown ??= ticket;
        citizen.Get<NetworkPoliceFractionProvider>().NotifyCitizenAboutTicket(ticket.Info);
    }

    /// <returns>Null when the citizen was taken away before they had answered.</returns>
    private async Task<PaymentStatus?> AskAsync(Person officer, Person citizen, string cause, uint price)
    {
        if (citizen is not WorldPlayer player)
        {
            await tasks.Delay(ThinkSeconds);
            // Nobody pays for the same officer's lunch every minute.
            return new(time.Again(officer.Holder, $"ticket for {citizen.OrderedId}", SecondsBetween) is null ? ETicketPaymentStatus.Complete : ETicketPaymentStatus.Refuse, EBalanceType.Cash);
        }

        TicketInfo info = new(PlayerTextUtils.Sanitize(cause, PlayerTextUtils.ShortTextMaxLength), price, officer.OrderedId, player.Object!.NetId, player.Nickname);
        using var ticket = new TicketPaymentResponse(officer.Get<IPlayer>(), player.Get<IPlayer>(), info);
        PaymentStatus? answer = null;
        ticket.TicketStatusChanged += answered => answer = answered.Payment;
        ticket.GamerDisconnecting += _ => answer = default(PaymentStatus); // a refusal
        ticket.Initialize();
        _open.Add(ticket);
        Show(player, ticket);
        var (state, wasCuffed) = (player.Get<SyncDataFromServer>(), player.Get<SyncDataFromServer>().IsHandcuffed);
        await tasks.Until(() => answer is not null || state.IsArrested || (state.IsHandcuffed && !wasCuffed)); // who is taken away has nothing to pay
        _open.Remove(ticket);
        return answer;
    }

    /// <returns>Also true while the disk is full: then it costs nothing, or whoever wants to pay could only refuse, and go to jail for it.</returns>
    private async Task<bool> PayAsync(Person officer, Person citizen, uint price, EBalanceType balance)
    {
        var share = wages.Earn(officer, PaidWork.Ticket, price / 10);
        Step[] steps = [purses.Pay(citizen.Holder, Holder.City, price, balance), .. share.Steps];
        if (await deals.CloseAsync(new(citizen.Holder, Verb.Paid, "ticket", Money: price, With: officer.Holder), steps) is not { } refusal)
        {
            share.Tell("_ticketPaid");
            return true;
        }

        citizen.Answer(refusal);
        if (refusal.Key != Deals.NotSaved)
            return false;

        officer.Answer(refusal);
        return true;
    }

    private bool IsWaiting(Person citizen) => FindOpen(citizen) is not null;

    private TicketPaymentResponse? FindOpen(Person citizen) => _open.Find(ticket => ticket.Citizen == citizen.Get<IPlayer>());

    private sealed class Form
    {
        /// <summary>Null while none is open.</summary>
        public TicketPaymentResponse? Shown { get; set; }
    }
}
