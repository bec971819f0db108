/*
 * Shows one report with its reason, its chat, a field for the answer and the buttons that act on
 * it. The view keeps no copy of the report: SetDetail, SetMessages, SetAssignment and
 * SetPlayerActions each write their part straight into the controls, and Clear resets those parts.
 * Buttons and submitted answers only raise events, so nothing shown changes by a click until one
 * of these methods is called. A half-written answer survives Clear; ClearInput removes it.
 */
using Korvane.Game.Infrastructure.Extensions;
using Korvane.Game.UI.Design;
using Quillon.Interface;

namespace Korvane.Game.UI.AdminPanel.Tabs;

/// <summary>What can be done with whoever has written a report.</summary>
public enum EReportAction : byte
{
    DimensionSync = 0,
    History = 1,
    Goto = 2,
    GetHere = 3,
    GpsPoint = 4,
}

/// <summary>One report: who, what, the talk about it, and an answer.</summary>
public sealed class AdminReportView : Column
{
    private const string Nothing = "—";

    private readonly Label _title = new() { Role = TextRole.Heading, MaxLines = 1, Grow = 1 };
    private readonly Label _admin = new() { Color = Palette.Dim, MaxLines = 1, Grow = 1 };
    private readonly Label _reason = new() { Wraps = true };
    private readonly Column _chat = new(gap: 6);
    private readonly TextInput _message;
    private readonly Label _counter = new() { Role = TextRole.Caption };
    private readonly Button _assign, _unassign;
    /// <summary>
    /// Filled once in the constructor, so that SetPlayerActions can reach these buttons later.
    /// </summary>
    private readonly Dictionary<EReportAction, Button> _actions = [];

    /// <param name="untypedKey">Closes the panel.</param>
    public AdminReportView(string untypedKey) : base(gap: 10)
    {
        _message = new TextInput("_adminReportAnswer") { UntypedKey = untypedKey, IsProse = true, Limit = PlayerTextUtils.ReportMaxLength };
        _message.Changed += CountLetters;
        // Nothing has been typed yet, so the counter gets its first text by hand. The field must
        // exist by now, because its limit is part of that text.
        CountLetters("");
        _message.Submitted += text =>
        {
            // Blank answers are dropped; others go out untrimmed.
            if (!string.IsNullOrWhiteSpace(text))
                MessageSubmitted?.Invoke(text);
        };
        (_assign, _unassign) = (new("_adminReportTake", () => AssignRequested?.Invoke(), tone: Tone.Accent), new("_adminReportRelease", () => UnassignRequested?.Invoke()));
        var actions = new Row(gap: 8);
        // The name of the action becomes part of the text key, so Goto looks up _adminReportGoto.
        // Renaming one of these members therefore changes the key that has to exist.
        foreach (var action in (ReadOnlySpan<EReportAction>)[EReportAction.Goto, EReportAction.GetHere, EReportAction.GpsPoint])
            actions.Add(_actions[action] = new Button($"_adminReport{action}", () => ActionClicked?.Invoke(action)));
        actions.Add(new Spacer());
        actions.Add(new Button("_adminReportClose", () => CloseReportRequested?.Invoke()));
        actions.Add(new Button("_adminReportDelete", () => DeleteRequested?.Invoke(), tone: Tone.Danger));

        Add(new Row(gap: 10)
        {
            new Button(Icons.Get(MaterialIconKind.ArrowLeft), () => BackRequested?.Invoke(), Tone.Quiet),
            _title,
            new Button("_adminRefresh", () => RefreshRequested?.Invoke(), tone: Tone.Quiet),
        });
        Add(new Row(gap: 10) { _admin, _assign, _unassign });
        Add(new Column(padding: 14) { _reason }.Painted(Surfaces.Card));
        Add(new ScrollView { _chat }.Growing());
        Add(new Row(gap: 10, items: Align.Center) { _message.Growing(), _counter });
        Add(actions);
    }

    public event Action? RefreshRequested;
    public event Action? DeleteRequested;
    public event Action? CloseReportRequested;
    public event Action? BackRequested;
    public event Action<string>? MessageSubmitted;
    public event Action<EReportAction>? ActionClicked;
    public event Action? AssignRequested;
    public event Action? UnassignRequested;

    /// <summary>
    /// Hides the assignment and player buttons too, so that those of the previous report can't be
    /// clicked while the next one is on its way. SetAssignment and SetPlayerActions bring them
    /// back.
    /// </summary>
    public void Clear()
    {
        (_title.Text, _admin.Text, _reason.Text) = (Nothing, Nothing, "");
        SetMessages([]);
        (_assign.Visible, _unassign.Visible) = (false, false);
        SetPlayerActions(false);
    }

    /// <summary>Ready for the next line.</summary>
    public void ClearInput()
    {
        _message.SetSilently("");
        // The counter follows Changed, and a silent change isn't relied on to raise it. Without
        // this call the old length could stay beside an empty field.
        CountLetters("");
        _message.Focus();
    }

    public void SetDetail(ReportDetail report)
    {
        // The values are passed by position, so their order has to fit the text behind the key.
        _title.SetKey("_adminReportTitle", report.ReportId, report.PlayerName, report.PlayerId, report.Time);
        (_admin.Text, _reason.Text) = (report.Admin, report.Reason);
    }

    public void SetMessages(IEnumerable<ReportMessage> messages)
    {
        // The whole talk is built anew, so callers pass all messages and not just the latest; an
        // empty list clears it.
        _chat.Object.DestroyChildren();
        foreach (var message in messages)
        {
            _chat.Add(new Row(gap: 8, items: Align.Start)
            {
                new Label { Text = $"[{message.Time}]", Color = Palette.Faint, Width = 56 },
                new Label { Text = message.Sender, Color = Palette.Info },
                new Label { Text = message.Text, Wraps = true, Grow = 1 },
            });
        }
    }

    /// <summary>They need somebody who is there.</summary>
    public void SetPlayerActions(bool areVisible)
    {
        // Only the buttons kept in _actions are touched; closing and deleting a report stay
        // possible without the player.
        foreach (var button in _actions.Values)
            button.Visible = areVisible;
    }

    /// <summary>
    /// The flags are independent: when both are false, the report can be neither taken nor released
    /// from here.
    /// </summary>
    public void SetAssignment(bool isFree, bool isMine) => (_assign.Visible, _unassign.Visible) = (isFree, isMine);

    /// <summary>Whoever pastes a long answer sees that its end is missing.</summary>
    private void CountLetters(string text) => _counter.Text = $"{text.Length} / {_message.Limit}";

    public readonly record struct ReportDetail(string ReportId, string PlayerId, string PlayerName, string Time, string Admin, string Reason);

    public readonly record struct ReportMessage(string Sender, string Time, string Text);
}
