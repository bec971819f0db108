/*
 * Edits an advert beneath the text it came with and hands the result on for publishing. Show and
 * Hide start and end an edit, and each change of the text passes through ShowLength, which keeps
 * the counter, its colour and the publish button in step. Publishing, cancelling and reporting
 * only raise events; the owner decides when to hide the editor.
 */
using Korvane.Game.UI.Design;
using Quillon.Interface;

namespace Korvane.Game.UI.Fraction.Media;

/// <summary>The advert as it came, and as it will be read.</summary>
public sealed class EditMessageWindow : Column
{
    private readonly Label _originalText = new() { Wraps = true, MaxLines = 4 };
    private readonly TextInput _editedText = new("_mediaEditHint", InputContent.MultiLine);
    private readonly Label _lengthText = new() { Role = TextRole.Number, Size = 13 };
    private readonly Button _publicButton;
    private string _originalMessageText = "";

    public EditMessageWindow() : base(gap: 14)
    {
        // Covers typing only. Text set from code is silent, so SetNewEditText calls ShowLength
        // itself.
        _editedText.Changed += _ => ShowLength();
        Add(new Column(gap: 6, padding: 16) { new Label("_mediaAsWritten", TextRole.Caption), _originalText }.Painted(Surfaces.Card));
        Add(new Row { new Label("_mediaAsRead", TextRole.Caption) { Grow = 1 }, _lengthText });
        Add(_editedText.Sized(height: 110));
        Add(new Row(gap: 10)
        {
            new Button("_mediaReset", () => SetNewEditText(_originalMessageText)).Growing(),
            new Button("_mediaReport", () => ReportSent?.Invoke()).Growing(),
            new Button("_mediaCancel", () => EditionCancelled?.Invoke()).Growing(),
            (_publicButton = new Button("_mediaPublish", Publish, tone: Tone.Accent)).Growing(),
        });
    }

    public event Action<string>? MessagePublished;
    public event Action? EditionCancelled;

    /// <summary>Somebody higher up should read this.</summary>
    public event Action? ReportSent;

    /// <summary>
    /// Limit and colours are read at each count, so a new config shows only after the next change
    /// of text.
    /// </summary>
    public ModerationViewConfig Config { get; set; } = new();

    public void Show(string text)
    {
        (_originalMessageText, _originalText.Text, Visible) = (text, text, true);
        SetNewEditText(text);
    }

    public void Hide()
    {
        // Comes first because SetNewEditText focuses the field whenever the editor is visible,
        // which must not happen while it closes.
        Visible = false;
        _editedText.Release();
        (_originalMessageText, _originalText.Text) = ("", "");
        SetNewEditText("");
    }

    public void SetNewEditText(string text)
    {
        _editedText.SetSilently(text);
        ShowLength();
        if (Visible)
            _editedText.Focus();
    }

    private void ShowLength()
    {
        // The config does the counting, so the number can differ from the plain length of the
        // string. With a limit of 100, a count of 100 can be published, while 101 changes the
        // colour and blocks the button.
        var length = Config.LengthOf(_editedText.Text);
        _lengthText.Text = $"{length}/{Config.MaxAdTextLength}";
        _lengthText.Color = length > Config.MaxAdTextLength ? Config.TooLongTextColor : Config.NormalTextColor;
        _publicButton.Interactable = length <= Config.MaxAdTextLength;
    }

    /// <summary>
    /// What is published is the cleaned text, not exactly what stands in the field.
    /// </summary>
    private void Publish() => MessagePublished?.Invoke(Config.Clean(_editedText.Text));
}
