/*
 * Shows one phrase of a talk with its answers as buttons. Initialize puts the first dialog on a
 * stack, SetCurrentDialog draws whichever is on top, and Run and GoBack push or pop before they
 * draw again. Answers fill rows by the share of the width they ask for. What an answer does is
 * left to listeners of ActionRequested, and closing the view to those of CloseRequested.
 */
using Korvane.Game.Meta.NPC;
using Korvane.Game.UI.Design;
using Korvane.Game.UI.GameViews;
using Korvane.Game.UI.ViewService;
using Quillon.Interface;

namespace Korvane.Game.UI.NPC;

/// <summary>What somebody says, below their face, and what can be answered.</summary>
public sealed class DialogView : BaseView
{
    private const float RowWidth = 860, Gap = 10, SmallButton = 0.2f;

    private readonly Label _name = new() { Role = TextRole.Heading, Color = Palette.Accent };
    private readonly Label _phrase = new() { Role = TextRole.Body, Size = 17, Wraps = true };
    private readonly Column _answers = new(gap: Gap);
    private readonly Stack<DialogPart> _dialogs = new(); // the way from the first phrase to this one
    private float _used; // share of the newest row

    public DialogView()
    {
        (FreesCursor, IsUnasked) = (true, true);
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
        // Add puts a button into the last row and fails if there is none, so a row has to exist
        // before the first answer.
        AddRow();
        for (var i = 0; i < dialog.Answers.Count; i++)
        {
            var answer = dialog.Answers[i];
            // Numbers start at 1, and AnswerButton has keys only up to 9, so a tenth answer gets
            // none.
            Add(answer.ButtonSize, new AnswerButton(answer, i + 1, () => Run(answer)));
            _used += answer.ButtonSize;
        }

        if (_dialogs.Count > 1 && !dialog.IsBackHided)
            Add(SmallButton, new TalkButton("_dialogBack", GoBack, Tone.Quiet) { Shortcut = "backspace" });
        MakeRoom(SmallButton);
        // An answer that ends the talk already takes Escape.
        if (!dialog.Answers.Any(static answer => answer.IsExit))
            Add(SmallButton, new TalkButton("_dialogLeave", () => CloseRequested?.Invoke(), Tone.Quiet) { Shortcut = "escape" });

        var buttons = _answers.Object.FindAllInChildren<TalkButton>();
        // The list can't be empty: without an answer that ends the talk, the leave button was
        // added.
        FirstFocus = buttons.Find(static button => button is AnswerButton { IsHead: true }) ?? buttons[0];
    }

    /// <summary>
    /// The button for this is there only when the stack holds two or more, so the first phrase
    /// stays.
    /// </summary>
    private void GoBack()
    {
        _dialogs.Pop();
        SetCurrentDialog();
    }

    private void Run(Answer answer)
    {
        if (answer.AnswerId.Length > 0)
            ActionRequested?.Invoke(answer.AnswerId);
        // A child with an empty phrase counts as none, and the talk ends.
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
        // Two halves share a row, since 0.5 + 0.5 stays below 1.001; a third one makes 1.5 and
        // opens the next.
        if (_used + share > 1.001f) // thirds don't add up exactly
            AddRow();
    }

    private void AddRow()
    {
        _answers.Add(new Row(gap: Gap));
        _used = 0;
    }

    private void Add(float share, Button button)
    {
        MakeRoom(share);
        // The gap is taken off the button's share: a half gets 860 * 0.5 - 10 = 420 units.
        _answers.OfType<Row>().Last().Add(button.Sized(RowWidth * share - Gap));
    }
}
