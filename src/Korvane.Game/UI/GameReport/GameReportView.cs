/*
 * Takes a message to the staff and raises SubmitReport with it. Each Activate resets the form, and
 * from then on each change of the text runs UpdateCounter, which keeps both the count and the send
 * button in step. Sending doesn't close the view; its listener does that.
 */
using Korvane.Game.Infrastructure.Extensions;
using Korvane.Game.UI.Design;
using Korvane.Game.UI.GameViews;
using Quillon.Interface;

namespace Korvane.Game.UI.GameReport;

/// <summary>A letter to the staff.</summary>
public sealed class GameReportView : BaseView
{
    private readonly TextInput _input = new("_reportHint", InputContent.MultiLine) { Limit = PlayerTextUtils.ReportMaxLength, Height = 170 };
    private readonly Label _counter = new() { Role = TextRole.Caption };
    private readonly Label _info = new("_reportInfo") { Wraps = true, Color = Palette.Dim };
    private readonly Button _send, _showInfo;

    public GameReportView()
    {
        FreesCursor = true;
        // The line of information itself holds the state, so the press flips whatever is showing
        // now.
        _showInfo = new Button(Icons.Get(MaterialIconKind.InformationOutline), () => SetInfoShown(!_info.Visible), Tone.Quiet);
        _send = new Button("_reportSend", Send, tone: Tone.Accent);
        _input.Changed += UpdateCounter;
        Content = new Window("_reportTitle", () => CancelReport?.Invoke(), beside: _showInfo)
        {
            _info, _input,
            new Row(gap: 12) { _counter, new Spacer(), new Button("_reportCancel", () => CancelReport?.Invoke(), tone: Tone.Quiet), _send },
        }.Sized(560);
        Add(Content);
    }

    public event Action<string>? SubmitReport;
    public event Action? CancelReport;

    /// <summary>Always begins empty.</summary>
    public override void Activate()
    {
        base.Activate();
        _input.SetSilently("");
        // Called by hand because the text was emptied silently; otherwise the count and the button
        // could still be those of the last message.
        UpdateCounter("");
        SetInfoShown(false);
        _input.Focus();
    }

    /// <summary>
    /// Counts the raw text, as the limit is set on the input: "  hi  " shows 6, though only the 2
    /// letters are sent.
    /// </summary>
    private void UpdateCounter(string text)
    {
        _counter.Text = $"{text.Length} / {_input.Limit}";
        _send.Interactable = !string.IsNullOrWhiteSpace(text);
    }

    private void SetInfoShown(bool isShown)
    {
        _info.Visible = isShown;
        _showInfo.Icon!.Picture = Icons.Get(isShown ? MaterialIconKind.Information : MaterialIconKind.InformationOutline);
    }

    private void Send()
    {
        // Trims the ends and stops a message of mere spaces here too, whatever state the button is
        // in.
        if (_input.Text.Trim() is { Length: > 0 } text)
            SubmitReport?.Invoke(text);
    }
}
