/*
 * Checks the course of a written exam: which questions are asked, what right and wrong answers
 * lead to, and when the result is announced. Begin creates the handler and collects its results in
 * a list, which stays empty until the exam is over.
 */
using Korvane.Game.Meta.WrittenExam.Core;
using Korvane.Game.Meta.WrittenExam.ScriptableObjects;
using Quillon.Maths;

namespace Korvane.Game.Tests.WrittenExam;

public sealed class WrittenExamQuestionHandlerTests
{
    private readonly List<EFinishWindowStateType> _results = [];

    [Fact]
    public void Wrong_answers_are_crossed_out_and_the_right_one_leads_on()
    {
        var exam = Begin(new() { Questions = [Ask("a"), Ask("b"), Ask("c")], ExamQuestionsAmount = 2, IsShuffled = false });
        // Two of three are asked, and without shuffling they are the last two: "b", then "c".
        Assert.Equal(("b", 1, 2), (exam.Question.Question, exam.Number, exam.TotalQuestions));

        var wrong = exam.Question.Answers[0];
        // A wrong answer is marked and the question stays, so it can be tried again. Here the
        // mistake doesn't spoil the final result.
        Assert.False(exam.Choose(wrong));
        Assert.True(exam.IsMarkedWrong(wrong));
        Assert.True(exam.Choose(exam.Question.Answers[1]));
        Assert.Equal(("c", 2), (exam.Question.Question, exam.Number));
        Assert.Empty(_results);

        exam.Choose(exam.Question.Answers[1]);
        Assert.Equal([EFinishWindowStateType.Correct], _results);
    }

    [Fact]
    public void Shuffling_asks_everything_once()
    {
        var exam = Begin(new() { Questions = [Ask("a"), Ask("b"), Ask("c"), Ask("d")] });
        var asked = new List<string>();
        while (_results.Count == 0)
        {
            // Stops the loop if the exam never ends; without it a handler that repeats questions
            // would hang the test.
            Assert.True(asked.Count < 4, "It asks more than there is");
            asked.Add(exam.Question.Question);
            exam.Choose(exam.Question.Answers[1]);
        }

        Assert.Equal(["a", "b", "c", "d"], asked.Order());
    }

    [Fact]
    public void Nobody_is_stuck_before_a_question_without_a_right_answer()
    {
        // Once both answers are crossed out there is nothing left to choose, so the exam has to
        // end by itself, as failed.
        var exam = Begin(new() { Questions = [new("?", new AnswerData("x"), new AnswerData("y"))] });
        exam.Choose(exam.Question.Answers[0]);
        exam.Choose(exam.Question.Answers[1]);
        Assert.Equal([EFinishWindowStateType.Wrong], _results);
    }

    /// <summary>
    /// The fixed seed makes a shuffled run repeatable. The handler is subscribed to before any
    /// answer is given, so no result is missed.
    /// </summary>
    private WrittenExamQuestionHandler Begin(WrittenExamQuestionsSettings settings)
    {
        var exam = new WrittenExamQuestionHandler(settings, new RandomSource(1));
        exam.QuestionsFinished += _results.Add;
        return exam;
    }

    /// <summary>
    /// The right answer is always the second; the tests choose by that index.
    /// </summary>
    private static QuestionData Ask(string text) => new(text, new AnswerData("wrong"), new AnswerData("right", IsCorrect: true));
}
