using Korvane.Game.Meta.NPC;
using Korvane.Game.UI.Design;
using Korvane.Game.UI.GameViews;
using Korvane.Game.UI.ViewService;
using Quillon.Interface;

namespace Korvane.Game.UI.NPC;

public sealed class DialogViewProvider : BaseViewProvider<DialogView>;

/// <summary>What somebody says, below their face, and what can be answered.</summary>
public sealed class DialogView : BaseView
{
    private const float RowWidth = 760, Gap = 10, SmallButton = 0.2f;

    private readonly Label _name = new() { Role = TextRole.Heading, Color = Palette.Accent };
    private readonly Label _phrase = new() { Role = TextRole.Body };
    private readonly Column _answers = new(gap: Gap);
    private readonly Stack<DialogPart> _dialogs = new(); // the way from the first phrase to this one
    private float _used; // share of the newest row

    public DialogView()
    {
        FreesCursor = true;
        Content = new Column(gap: 12, padding: new Edges(28, 20, 28, 24)) { _name, _phrase, _answers }
            .Painted(Surfaces.Glass).Sized(RowWidth + 56).At(Place.Bottom(Pieces.Edge));
        Add(Content);
    }

    public event System.Action? CloseRequested;
    public event Action<string>? ActionRequested;

    public void Initialize(string npcNameKey, DialogPart mainDialog)
    {
        _dialogs.Clear();
        _dialogs.Push(mainDialog);
        _name.SetKey(npcNameKey);
        SetCurrentDialog();
    }

    private void SetCurrentDialog()
    {
        var dialog = _dialogs.Peek();
        _phrase.SetKey(dialog.PhraseLocalizeKey);
        _answers.Object.DestroyChildren();
        AddRow();
        foreach (var answer in dialog.Answers)
        {
            MakeRoom(answer.ButtonSize);
            AddButton(new Choice(answer.Text, IsLiteral: !answer.IsLocalized), answer.ButtonSize, answer.IsHead ? Tone.Accent : Tone.Normal, () => Run(answer));
            _used += answer.ButtonSize;
        }

        var hasBack = _dialogs.Count > 1 && !dialog.IsBackHided;
        if (hasBack)
        {
            MakeRoom(SmallButton);
            AddButton("_dialogBack", SmallButton, Tone.Quiet, GoBack);
        }

        MakeRoom(SmallButton);
        if (!dialog.Answers.Any(static answer => answer.IsExit))
            AddButton("_dialogLeave", SmallButton, Tone.Quiet, () => CloseRequested?.Invoke(), "escape");
    }

    private void GoBack()
    {
        _dialogs.Pop();
        SetCurrentDialog();
    }

    private void Run(Answer answer)
    {
        if (answer.AnswerId.Length > 0)
            ActionRequested?.Invoke(answer.AnswerId);
        if (answer.ChildDialog is { PhraseLocalizeKey.Length: > 0 } next)
        {
            _dialogs.Push(next);
            SetCurrentDialog();
        }
        else
            CloseRequested?.Invoke();
    }

    private void MakeRoom(float share)
    {
        if (_used + share > 1.001f) // thirds don't add up exactly
            AddRow();
    }

    private void AddRow()
    {
        _answers.Add(new Row(gap: Gap));
        _used = 0;
    }

    private void AddButton(Choice text, float share, Tone tone, System.Action onClick, string? shortcut = null)
    {
        var button = new Button(text.IsLiteral ? "" : text.Text, onClick, tone: tone) { Shortcut = shortcut };
        if (text.IsLiteral)
            button.Add(new Label { Text = text.Text });
        _answers.OfType<Row>().Last().Add(button.Sized(RowWidth * share - Gap));
    }
}
