/*
 * Lets an officer fill in a ticket for a citizen. TicketStarted brings the officer's short number
 * and the citizen; Open keeps both and shows the form. Issue joins them with the cause and price
 * entered and hands the ticket to the service. A price that can't be read leaves the form open for
 * another try.
 */
using System.Globalization;
using Korvane.Game.Core.Nickname;
using Korvane.Game.Core.Player;
using Korvane.Game.UI;
using Korvane.Game.UI.Fraction.Police;
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers;

namespace Korvane.Game.Meta.Fraction.Police;

/// <summary>The officer's side of a ticket.</summary>
public sealed class TicketViewPresenter(IViewService views, PoliceFractionService police, NicknamesService nicknames)
    : Presenter<TicketView>(views.GetViewProvider<TicketViewProvider>())
{
    private uint _officer;
    private IPlayer _citizen = null!; // set before the screen opens

    /// <summary>
    /// Looked up at each use, once for the form and again for the ticket that is sent.
    /// </summary>
    private string CitizenName => nicknames.GetNicknameByOrderedId(_citizen.OrderedPlayerId, forChat: false);

    public override void OnScopeStart()
    {
        base.OnScopeStart();
        police.TicketStarted += Open;
    }

    public override void Dispose()
    {
        police.TicketStarted -= Open;
        base.Dispose();
    }

    protected override void Attach(TicketView view)
    {
        view.CancelTicket += Screen.Hide;
        view.IssueTicket += Issue;
        view.Initialize(CitizenName);
    }

    protected override void Detach(TicketView view)
    {
        view.CancelTicket -= Screen.Hide;
        view.IssueTicket -= Issue;
    }

    private void Open(uint officer, IPlayer citizen)
    {
        (_officer, _citizen) = (officer, citizen);
        Screen.Show();
    }

    private void Issue(string cause, string price)
    {
        // Takes whole numbers from 0 to 4294967295, with spaces around them or a leading plus: "
        // +500 " gives 500. "-5", "12.5", "1,000" and empty text are turned down.
        if (!uint.TryParse(price, NumberStyles.Integer, CultureInfo.InvariantCulture, out var amount))
        {
            View?.ShowWrongAmount();
            return;
        }

        Screen.Hide();
        police.IssueTicket(new TicketInfo(cause, amount, _officer, _citizen.NetworkIdentity.NetId, CitizenName));
    }
}
