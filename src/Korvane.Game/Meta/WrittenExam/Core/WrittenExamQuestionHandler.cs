using Korvane.Game.Meta.WrittenExam.ScriptableObjects;
using Quillon.Maths;

namespace Korvane.Game.Meta.WrittenExam.Core;

/// <summary>The questions of one attempt. A wrong answer is crossed out, and one chooses again.</summary>
public sealed class WrittenExamQuestionHandler
{
    private readonly QuestionData[] _questions;
    private readonly HashSet<AnswerData> _wrong = [];
    private int _asked;
    private bool _isHopeless; // a question without a right answer

    public WrittenExamQuestionHandler(WrittenExamQuestionsSettings settings, RandomSource random)
    {
        _questions = [.. settings.Questions];
        if (settings.IsShuffled)
            random.Shuffle<QuestionData>(_questions);
        _questions = [.. _questions.TakeLast(Math.Max(settings.ExamQuestionsAmount, 1))];
    }

    public event Action<EFinishWindowStateType>? QuestionsFinished;

    public int TotalQuestions => _questions.Length;

    /// <summary>From 1.</summary>
    public int Number => _asked + 1;

    public QuestionData Question => _questions[_asked];

    public bool IsMarkedWrong(AnswerData answer) => _wrong.Contains(answer);

    /// <summary>False when it is wrong, and crossed out. A right one leads to the next question or to the end.</summary>
    public bool Choose(AnswerData answer)
    {
        if (!answer.IsCorrect)
        {
            _wrong.Add(answer);
            if (Question.Answers.All(_wrong.Contains))
            {
                _isHopeless = true;
                GoOn();
            }

            return false;
        }

        GoOn();
        return true;
    }

    private void GoOn()
    {
        _wrong.Clear();
        if (Number < TotalQuestions)
            _asked++;
        else
            QuestionsFinished?.Invoke(_isHopeless ? EFinishWindowStateType.Wrong : EFinishWindowStateType.Correct);
    }
}
