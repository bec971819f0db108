/*
 * Shows one question with a row for each answer and keeps track of the one chosen. Ask rebuilds
 * the rows from the handler, and a click on a row comes back through Choose, which stores the
 * answer and enables the button that hands it to the callback. The page doesn't judge the answer:
 * its owner calls MarkWrong or Ask in response.
 */
using Korvane.Game.Meta.WrittenExam.Core;
using Korvane.Game.Meta.WrittenExam.ScriptableObjects;
using Korvane.Game.UI.Design;
using Quillon.Interface;

namespace Korvane.Game.Meta.WrittenExam.UI;

/// <summary>One question. Choose an answer by click or number, then hand it in.</summary>
internal sealed class ExamQuestionPage : Column
{
    private readonly Label _number = new() { Role = TextRole.Number, Color = Palette.Accent };
    private readonly Label _question = new() { Role = TextRole.Heading, Wraps = true };
    private readonly Column _answers = new(gap: 10);
    private readonly Label _hint = new("_examChooseAgain") { Color = Palette.Bad };
    private readonly Button _next;
    private AnswerData? _chosen;

    public ExamQuestionPage(Action<AnswerData> next) : base(gap: 18)
    {
        // The ! relies on Choose, which disables this button while _chosen is null.
        _next = new Button("_examNext", () => next(_chosen!), tone: Tone.Accent) { Shortcut = "enter" };
        Add(_number);
        Add(_question);
        Add(_answers);
        Add(new Row(gap: 12) { _hint, new Spacer { Grow = 1 }, _next });
    }

    public void Ask(WrittenExamQuestionHandler questions)
    {
        _number.Text = $"{questions.Number} / {questions.TotalQuestions}";
        _question.SetKey(questions.Question.Question);
        // Read before the old rows are destroyed. With no rows yet, as on the first question, no
        // row is given the focus.
        var isByKeys = _answers.Any() && Interface.Focus is not null;
        _answers.Object.DestroyChildren();
        for (var i = 0; i < questions.Question.Answers.Count; i++)
            _answers.Add(new WrittenExamAnswerContainer(questions.Question.Answers[i], i + 1, Choose));
        if (isByKeys)
            Interface.SetFocus(_answers.First());
        Choose(null);
        _hint.Alpha = 0;
    }

    public void MarkWrong(AnswerData answer)
    {
        foreach (var row in _answers.OfType<WrittenExamAnswerContainer>().Where(row => row.Answer == answer))
            row.MarkWrong();
        Choose(null);
        _hint.Alpha = 1;
    }

    private void Choose(AnswerData? answer)
    {
        // Choosing the chosen row once more hands it in, but only while a row has the focus.
        var isAgain = answer is not null && answer == _chosen;
        _chosen = answer;
        _next.Interactable = answer is not null;
        if (isAgain && Interface.Focus is WrittenExamAnswerContainer) // by keys
        {
            // Returns right after, since the click may already have led to Ask or MarkWrong, and
            // the marks below would then be out of date.
            _next.Click();
            return;
        }

        foreach (var row in _answers.OfType<WrittenExamAnswerContainer>())
            row.MarkSelected(row.Answer == answer);
    }
}
