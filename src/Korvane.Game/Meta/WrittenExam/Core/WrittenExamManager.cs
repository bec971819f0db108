using Korvane.Game.Infrastructure.Audio;
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Meta.WrittenExam.ScriptableObjects;
using Korvane.Game.Meta.WrittenExam.UI;
using Korvane.Game.UI;
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers;

namespace Korvane.Game.Meta.WrittenExam.Core;

/// <summary>Holds one exam at a time: the rules, the questions, the result. The server begins it and is told how it ended.</summary>
public sealed class WrittenExamManager(GameConfig<WrittenExamsConfig> config, IViewService views, IAudioService audio, Host host)
    : Presenter<WrittenExamView>(views.GetViewProvider<WrittenExamViewProvider>())
{
    private WrittenExamHolderSettings? _exam; // null between two
    private WrittenExamQuestionHandler? _questions;

    /// <summary>Once for each attempt: whether it was passed. Whoever leaves early hasn't.</summary>
    public event Action<bool>? ExamFinished;

    public ELicenseExamType ExamType { get; private set; }

    /// <summary>One that is still open gives way to the new one, and nobody hears how it would have ended.</summary>
    public void StartExam(ELicenseExamType type)
    {
        ExamType = type;
        if (!config.Value.TryGetExam(type, out _exam))
        {
            Log.Error($"There are no questions for the exam {type}");
            _questions = null; // one answer for both
            Screen.Hide();
            ExamFinished?.Invoke(false);
            return;
        }

        if (Screen.IsReady)
            Begin(View!);
        else
            Screen.Show();
    }

    public void StopExam() => Screen.Hide();

    protected override void Attach(WrittenExamView view)
    {
        view.ContinueClicked += OnReadRules;
        view.LeaveClicked += StopExam;
        view.NextClicked += OnNext;
        view.FinishClicked += StopExam;
        Begin(view);
    }

    protected override void Detach(WrittenExamView view)
    {
        view.ContinueClicked -= OnReadRules;
        view.LeaveClicked -= StopExam;
        view.NextClicked -= OnNext;
        view.FinishClicked -= StopExam;
        if (_questions is null)
            return;

        _questions = null; // left early, such as by falling
        ExamFinished?.Invoke(false);
    }

    private void Begin(WrittenExamView view)
    {
        _questions = new(_exam!.QuestionsSettings, host.RandomFor(nameof(WrittenExamManager)));
        _questions.QuestionsFinished += OnQuestionsFinished;
        view.ShowRules(_exam);
    }

    private void OnReadRules() => View?.AskQuestion(_questions!);

    private void OnNext(AnswerData answer)
    {
        if (_questions is not { } questions || View is not { } view)
            return;

        var isRight = questions.Choose(answer);
        if (_questions is null)
            return; // it was the last one

        audio.PlayInstanceOnce(isRight ? "event:/Jingle/Task" : "event:/UI/Error");
        if (questions.IsMarkedWrong(answer))
            view.MarkWrong(answer);
        else
            view.AskQuestion(questions);
    }

    private void OnQuestionsFinished(EFinishWindowStateType state)
    {
        var isPassed = state == EFinishWindowStateType.Correct;
        _questions = null;
        View?.ShowResult(isPassed ? _exam!.Correct : _exam!.Wrong, isPassed);
        audio.PlayInstanceOnce(isPassed ? "event:/Jingle/Success" : "event:/Jingle/Failure");
        ExamFinished?.Invoke(isPassed);
    }
}
