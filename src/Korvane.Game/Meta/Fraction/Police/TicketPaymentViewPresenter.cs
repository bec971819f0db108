/*
 * Shows a ticket to the citizen who got it, and sends back a refusal or a payment by card or in
 * cash. The service raises TicketReceived, Open keeps the ticket and shows the screen, and Attach
 * writes it into the view. The answers go back through the same service. An arrest hides the
 * screen without sending any answer.
 */
using Korvane.Game.Core.Money;
using Korvane.Game.Core.Nickname;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Korvane.Game.Meta.Fraction.Mechanics.Convoy;
using Korvane.Game.UI;
using Korvane.Game.UI.Fraction.Police;
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers;

namespace Korvane.Game.Meta.Fraction.Police;

/// <summary>The citizen's side of a ticket.</summary>
public sealed class TicketPaymentViewPresenter(IViewService views, PoliceFractionService police, NicknamesService nicknames, Own<SyncDataFromServer> citizen)
    : Presenter<TicketPaymentView>(views.GetViewProvider<TicketPaymentViewProvider>())
{
    /// <summary>
    /// Has to be set before the screen is shown, as Attach reads it; a later ticket replaces it.
    /// </summary>
    private TicketInfo _ticket;

    public override void OnScopeStart()
    {
        base.OnScopeStart();
        police.TicketReceived += Open;
        citizen.Follow(state => state.ConvoyStateChanged += convoy =>
        {
            if (convoy.State == EConvoyState.Arrested)
                Screen.Hide(); // who sits in a cell for it has nothing to pay
        });
    }

    public override void Dispose()
    {
        police.TicketReceived -= Open;
        base.Dispose();
    }

    protected override void Attach(TicketPaymentView view)
    {
        view.CancelRequested += Refuse;
        view.CardPaymentRequested += PayByCard;
        view.CashPaymentRequested += PayInCash;
        // The ticket carries only the officer's short number, so the nickname is looked up here. A
        // missing cause is shown as empty text.
        view.Initialize(new(nicknames.GetNicknameByOrderedId(_ticket.OfficerOrderedId, forChat: false), MoneyFormatter.FormatAmount((ulong)_ticket.Price), _ticket.Cause ?? ""));
    }

    protected override void Detach(TicketPaymentView view)
    {
        view.CancelRequested -= Refuse;
        view.CardPaymentRequested -= PayByCard;
        view.CashPaymentRequested -= PayInCash;
    }

    private void Open(TicketInfo ticket)
    {
        _ticket = ticket;
        Screen.Show();
    }

    private void Refuse() => Answer(police.RefuseTicketPayment);
    private void PayByCard() => Answer(police.MakeTicketPaymentInCard);
    private void PayInCash() => Answer(police.MakeTicketPaymentInCash);

    /// <summary>
    /// The one way out for all three buttons: the screen closes even if the service then has no
    /// provider to send the answer.
    /// </summary>
    private void Answer(Action answer)
    {
        Screen.Hide();
        answer();
    }
}
