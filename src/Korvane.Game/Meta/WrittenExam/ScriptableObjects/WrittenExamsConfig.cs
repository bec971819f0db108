using System.Diagnostics.CodeAnalysis;

namespace Korvane.Game.Meta.WrittenExam.ScriptableObjects;

/// <summary>Every exam. All texts are keys.</summary>
public sealed record WrittenExamsConfig
{
    public IReadOnlyDictionary<ELicenseExamType, WrittenExamHolderSettings> ExamsMap { get; init; } = new Dictionary<ELicenseExamType, WrittenExamHolderSettings>();

    /// <summary>False also for one that asks nothing.</summary>
    public bool TryGetExam(ELicenseExamType type, [NotNullWhen(true)] out WrittenExamHolderSettings? exam) =>
        ExamsMap.TryGetValue(type, out exam) && exam.QuestionsSettings.Questions.Count > 0;
}

public sealed record WrittenExamHolderSettings
{
    public string TitleKey { get; init; } = "";

    /// <summary>The rules, to be read first.</summary>
    public IReadOnlyList<string> Articles { get; init; } = [];

    public WrittenExamQuestionsSettings QuestionsSettings { get; init; } = new();
    public FinishWindowData Correct { get; init; } = new();
    public FinishWindowData Wrong { get; init; } = new();
}

public sealed record WrittenExamQuestionsSettings
{
    public IReadOnlyList<QuestionData> Questions { get; init; } = [];

    /// <summary>How many of them are asked.</summary>
    public int ExamQuestionsAmount { get; init; } = int.MaxValue;

    /// <summary>Otherwise the last ones are asked, in their order.</summary>
    public bool IsShuffled { get; init; } = true;
}

/// <param name="Answers">In the order in which they are shown.</param>
public sealed record QuestionData(string Question, params IReadOnlyList<AnswerData> Answers);

public sealed record AnswerData(string AnswerText, bool IsCorrect = false);

public enum EFinishWindowStateType
{
    None = 0,
    Correct = 1,
    Wrong = 2,
}

/// <summary>How an exam ends.</summary>
public sealed record FinishWindowData
{
    public string ExamStateText { get; init; } = "";
    public string HelperText { get; init; } = "";
    public string FinishButtonText { get; init; } = "_examFinish";
    public Color Color1 { get; init; }
    public Color Color2 { get; init; }
    public Color WaveColor { get; init; }
}
