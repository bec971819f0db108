/*
 * Holds the three pages of an exam on one sheet and shows one at a time. ShowRules, AskQuestion
 * and ShowResult each fill their page and then turn to it, while clicks go out through four
 * events. The view doesn't decide what follows a click: whoever listens calls the next method.
 */
using Korvane.Game.Meta.WrittenExam.Core;
using Korvane.Game.Meta.WrittenExam.ScriptableObjects;
using Korvane.Game.UI.Design;
using Korvane.Game.UI.GameViews;
using Quillon.Interface;

namespace Korvane.Game.Meta.WrittenExam.UI;

/// <summary>An exam on paper: the rules, then question after question, then the result. Only the rules can be left.</summary>
public sealed class WrittenExamView : BaseView
{
    private const float SheetWidth = 680;

    private readonly Label _title = new() { Role = TextRole.Heading, MaxLines = 1 };
    private readonly ExamRulesPage _rules;
    private readonly ExamQuestionPage _question;
    private readonly ExamResultPage _result;

    public WrittenExamView()
    {
        FreesCursor = true;
        // The events are read at the click and not here, so those who subscribe after construction
        // are heard as well.
        _rules = new(() => ContinueClicked?.Invoke(), () => LeaveClicked?.Invoke());
        _question = new(answer => NextClicked?.Invoke(answer));
        _result = new(() => FinishClicked?.Invoke());
        Add(Pieces.Shade(0.72f));
        Content = new Column(gap: 18, padding: new Edges(34, 28)) { _title, _rules, _question, _result }
            .Painted(Surfaces.Glass).Sized(SheetWidth).At(Place.Center());
        Add(Content);
    }

    public event Action? ContinueClicked;
    public event Action? LeaveClicked;
    public event Action<AnswerData>? NextClicked;
    public event Action? FinishClicked;

    public void ShowRules(WrittenExamHolderSettings exam)
    {
        _title.SetKey(exam.TitleKey);
        _rules.Show(exam.Articles);
        Turn(_rules);
    }

    public void AskQuestion(WrittenExamQuestionHandler questions)
    {
        _question.Ask(questions);
        Turn(_question);
    }

    /// <summary>
    /// Doesn't turn the page, since the same question stays open for another choice.
    /// </summary>
    public void MarkWrong(AnswerData answer) => _question.MarkWrong(answer);

    public void ShowResult(FinishWindowData data, bool isPassed)
    {
        _result.Show(data, isPassed);
        Turn(_result);
    }

    /// <summary>
    /// All three pages sit in the same column, so the other two have to be hidden, or they would
    /// take up room on the sheet.
    /// </summary>
    private void Turn(Widget page)
    {
        foreach (var other in (Widget[])[_rules, _question, _result])
            other.Visible = other == page;
    }
}
