/*
 * Asks for a reason and, if wanted, a time, and passes both on as raw text. Enter leads from the
 * time to the reason and from there to Confirm. Neither confirming nor cancelling closes the
 * popup: both only raise an event, and the listener has to call Close.
 */
using Quillon.Interface;

namespace Korvane.Game.UI.AdminPanel;

/// <summary>Asks why, and how long.</summary>
public sealed class AdminPenaltyPopupView : AdminPopup
{
    public const int ReasonLimit = 200;

    private readonly TextInput _time = new("_adminPenaltyTime", InputContent.Decimal);
    private readonly TextInput _reason = new("_adminPenaltyReason") { Limit = ReasonLimit };
    private readonly Label _counter = new() { Role = TextRole.Caption, TextAlign = 1 };

    public AdminPenaltyPopupView() : base("_adminPenaltyTitle", 460)
    {
        _reason.Changed += _ => UpdateCounter();
        _time.Submitted += _ => _reason.Focus();
        _reason.Submitted += _ => Confirm();
        Body.Add(_time);
        Body.Add(_reason);
        Body.Add(_counter);
        Body.Add(new Row(gap: 12)
        {
            new Button("_adminPenaltyCancel", Cancel).Growing(),
            new Button("_adminPenaltyConfirm", Confirm, tone: Tone.Accent).Growing(),
        });
    }

    /// <summary>Both as they were typed.</summary>
    public event Action<string, string>? Confirmed;

    public event Action? Cancelled;

    /// <param name="hasTime">Some punishments only need a reason.</param>
    public void Open(bool hasTime)
    {
        _time.SetSilently("");
        _reason.SetSilently("");
        _time.Visible = hasTime;
        SetTitle(hasTime ? "_adminPenaltyTitle" : "_adminPenaltyTitleReason");
        // Brings the counter back to "0 / 200" for the emptied reason.
        UpdateCounter();
        // Has to come before the focus is set, since Turned makes the panel clear the focus.
        Open();
        (hasTime ? _time : _reason).Focus();
    }

    /// <summary>
    /// The close button of the base class ends up here too.
    /// </summary>
    protected override void Cancel() => Cancelled?.Invoke();

    private void Confirm() => Confirmed?.Invoke(_time.Text, _reason.Text);

    private void UpdateCounter() => _counter.Text = $"{_reason.Text.Length} / {ReasonLimit}";
}
