/*
 * Takes a written reason and hands it on through ReportSent, or raises ReportCanceled; neither
 * button hides the window, so the listener has to call Hide.
 */
using Quillon.Interface;

namespace Korvane.Game.UI.Fraction.Media;

/// <summary>Why an advert should never have been written.</summary>
public sealed class ReportWindow : Column
{
    private const int MostLetters = 200;

    private readonly TextInput _reasonText = new("_mediaReasonHint", InputContent.MultiLine) { Limit = MostLetters };

    public ReportWindow() : base(gap: 14)
    {
        Add(new Label("_mediaReason") { Wraps = true });
        Add(_reasonText);
        Add(new Row(gap: 10)
        {
            new Button("_mediaCancel", () => ReportCanceled?.Invoke()).Growing(),
            new Button("_mediaReportSend", () => ReportSent?.Invoke(_reasonText.Text), tone: Tone.Accent).Growing(),
        });
    }

    public event Action<string>? ReportSent;
    public event Action? ReportCanceled;

    public void Show()
    {
        // One input serves all showings, so the words left from last time go before the window is
        // seen again.
        _reasonText.SetSilently("");
        Visible = true;
        _reasonText.Focus();
    }

    public void Hide()
    {
        _reasonText.Release();
        Visible = false;
    }
}
