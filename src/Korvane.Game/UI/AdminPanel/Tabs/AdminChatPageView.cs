/*
 * Shows the staff's chat as rows in a scroll view, with a field for new messages below it. A
 * submitted text only leaves through MessageSubmitted; a row appears when SetMessages or
 * AddMessage is called. ClearInput empties the field and gives it the focus again.
 */
using Korvane.Game.Infrastructure.Extensions;
using Korvane.Game.UI.Design;
using Quillon.Interface;

namespace Korvane.Game.UI.AdminPanel.Tabs;

/// <summary>What the staff tell each other.</summary>
public sealed class AdminChatPageView : AdminTabPageView
{
    private readonly TextInput _input = new("_adminChatHint") { UntypedKey = PanelKey, IsProse = true, Limit = PlayerTextUtils.StaffMessageMaxLength };
    private readonly Column _messages = new(gap: 6);
    private readonly ScrollView _scroll;

    public AdminChatPageView()
    {
        _input.Submitted += text =>
        {
            // A blank line raises nothing; any other text is passed on with its spaces, untrimmed.
            if (!string.IsNullOrWhiteSpace(text))
                MessageSubmitted?.Invoke(text);
        };
        Add((_scroll = new ScrollView { _messages }).Growing());
        Add(_input);
    }

    public event Action<string>? MessageSubmitted;

    protected override TextInput AutoFocusInput => _input;

    public void SetMessages(IEnumerable<MessageRow> rows)
    {
        // The old rows go first, so this replaces the chat, while AddMessage extends it.
        _messages.Object.DestroyChildren();
        foreach (var row in rows)
            AddMessage(row);
    }

    public void AddMessage(MessageRow row)
    {
        _messages.Add(new Row(gap: 8, items: Align.Start)
        {
            new Label { Text = $"[{row.Time}]", Color = Palette.Faint, Width = 56 },
            new Label { Text = $"{row.Sender}:", Color = Palette.Info, Weight = FontWeight.SemiBold },
            new Label { Text = row.Text ?? "", Wraps = true, Grow = 1 },
        });
        _scroll.Position = default; // its lower end
    }

    /// <summary>Ready for the next line.</summary>
    public void ClearInput()
    {
        _input.SetSilently("");
        _input.Focus();
    }

    public readonly record struct MessageRow(string? Time, string? Sender, string? Text);
}
