using Korvane.Game.UI.Design;
using Korvane.Game.UI.GameViews;
using Korvane.Game.UI.ViewService;
using Quillon.Interface;

namespace Korvane.Game.UI.Fraction.Police;

/// <summary>Ready to be shown.</summary>
public readonly record struct PaymentData(string OfficerName, string Price, string Cause);

/// <summary>Somebody has to pay a ticket, or says that they won't. It may come up over anything, so Escape says nothing.</summary>
public sealed class TicketPaymentView : BaseView
{
    private readonly Label _ticket = new() { Role = TextRole.Strong, Wraps = true }, _cause = new() { Color = Palette.Dim, Wraps = true };

    public TicketPaymentView()
    {
        (FreesCursor, IsUnasked) = (true, true);
        Content = new Window("_ticketTitle", shade: 0.3f)
        {
            _ticket, _cause,
            new Row(gap: 10)
            {
                new Button("_ticketCash", () => CashPaymentRequested?.Invoke(), Icons.Get(MaterialIconKind.Cash), Tone.Accent).Growing(),
                new Button("_ticketCard", () => CardPaymentRequested?.Invoke(), Icons.Get(MaterialIconKind.CreditCardOutline)).Growing(),
            },
            new Button("_ticketRefuse", () => CancelRequested?.Invoke(), tone: Tone.Danger),
        }.Sized(440);
        Add(Content);
    }

    public event Action? CancelRequested;
    public event Action? CardPaymentRequested;
    public event Action? CashPaymentRequested;

    public void Initialize(PaymentData data)
    {
        _ticket.SetKey("_ticketText", data.OfficerName, data.Price);
        _cause.SetKey("_ticketReason", Host.Texts.Get(data.Cause)); // free words, or the key of a text
    }
}
