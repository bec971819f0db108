/*
 * Takes the cause and the amount of a ticket and sends both out as text through IssueTicket.
 * Judging the amount is left to the owner, which calls ShowWrongAmount if it won't do; the form
 * stays open with its words for another try. Initialize starts a new ticket and hides that
 * complaint.
 */
using Korvane.Game.Infrastructure.Extensions;
using Korvane.Game.UI.Design;
using Korvane.Game.UI.GameViews;
using Quillon.Interface;

namespace Korvane.Game.UI.Fraction.Police;

/// <summary>An officer writes down what somebody has done, and what that costs.</summary>
public sealed class TicketView : BaseView
{
    private readonly Label _citizen = new() { Role = TextRole.Strong, Wraps = true }, _wrong = new("_ticketWrong", TextRole.Caption) { Color = Palette.Bad };
    private readonly TextInput _cause = new("_ticketCause") { Limit = PlayerTextUtils.ShortTextMaxLength };
    /// <summary>
    /// Ten digits can be more than an int holds, 9999999999 for one, so whoever parses the amount
    /// must be ready for overflow.
    /// </summary>
    private readonly TextInput _price = new("_ticketAmount", InputContent.Integer) { Limit = 10 };

    public TicketView()
    {
        FreesCursor = true;
        _cause.Submitted += _ => _price.Focus();
        _price.Submitted += _ => Issue();
        Content = new Window("_ticketTitle", () => CancelTicket?.Invoke())
        {
            _citizen, _cause, _price, _wrong,
            new Button("_ticketIssue", Issue, Icons.Get(MaterialIconKind.TicketConfirmation), Tone.Accent) { Shortcut = "enter" },
        }.Sized(460);
        Add(Content);
    }

    public event Action? CancelTicket;

    /// <summary>Cause and amount, as typed.</summary>
    public event Action<string, string>? IssueTicket;

    public void Initialize(string citizen)
    {
        _citizen.SetKey("_ticketFor", citizen);
        _cause.SetSilently("");
        _price.SetSilently("");
        _wrong.Visible = false;
        _cause.Focus();
    }

    public void ShowWrongAmount() => _wrong.Visible = true;

    private void Issue()
    {
        // With either field empty nothing is sent and nothing is said. Spaces in the cause count
        // as text here.
        if (_cause.Text.Length > 0 && _price.Text.Length > 0)
            IssueTicket?.Invoke(_cause.Text, _price.Text);
    }
}
