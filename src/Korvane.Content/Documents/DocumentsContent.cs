/*
 * Registers the paper screens and the written exam with the content system: their texts, windows,
 * tuning and preview builders. The previews go through two helpers: Docs fills a document view
 * with one sample profile and opens a page, and Exam hands the driving exam's settings to a
 * callback that decides which stage to show. The exam settings come from ExamTexts.Config, the
 * same source that is handed out as tuning.
 */
using Korvane.Content.Delivery;
using Korvane.Content.Map;
using Korvane.Content.Texts;
using Korvane.Game.Infrastructure.Enums;
using Korvane.Game.Meta.Documents;
using Korvane.Game.Meta.WrittenExam;
using Korvane.Game.Meta.WrittenExam.Core;
using Korvane.Game.Meta.WrittenExam.ScriptableObjects;
using Korvane.Game.Meta.WrittenExam.UI;
using Korvane.Game.UI.Docs;
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers;
using Quillon;
using Quillon.Interface;

namespace Korvane.Content.Documents;

/// <summary>Passports, licences and officers' cards.</summary>
public sealed class DocumentsContent : FeatureContent
{
    /// <summary>
    /// Shared by all the document previews through Docs; the officer's card has its own sample
    /// values.
    /// </summary>
    private static readonly ProfileViewData Somebody = new()
    {
        Id = 1204, Name = "Wilhelmina Thistlewood", Sex = "Female", Birthday = "17.04.1991", Workplace = "Lorry driver", FamilyStatus = "Single",
        Citizenship = "Korvane", IsWanted = true, Licenses = [ELicense.DriverB, ELicense.DriverD, ELicense.Gun, ELicense.ArmyTicket, ELicense.Fishing],
    };

    public override IEnumerable<GameText> Texts => PapersTexts.All;

    public override IEnumerable<ScreenRow> Screens =>
    [
        Screen<DocsViewProvider, DocsView>(EViewSortingOrder.Center, Window),
        Screen<OfficerIdViewProvider, OfficerIdView>(EViewSortingOrder.Center, Window),
        Screen<WrittenExamViewProvider, WrittenExamView>(EViewSortingOrder.Center, Stage),
    ];

    public override IEnumerable<object> Tuning => [new DocumentsServiceConfig(), ExamTexts.Config];

    /// <summary>
    /// Each entry holds a delegate, so no view is built until its Build is called, and every call
    /// makes a new one.
    /// </summary>
    public override IEnumerable<(string Name, Func<Canvas> Build)> Gallery =>
    [
        ("docs", static () => Docs(EDocsType.Profile)),
        ("docs-licences", static () => Docs(EDocsType.Licenses)),
        ("docs-medicine", static () => Docs(EDocsType.Medicine)),
        ("docs-army", static () => Docs(EDocsType.ArmyTicket)),
        ("docs-card", static () =>
        {
            var view = new OfficerIdView();
            view.Initialize(new(2, "Petra Ash", "_rank2_3"), Territories.Gangs);
            return view;
        }),
        ("exam", static () => Exam(static (view, exam) => view.ShowRules(exam))),
        ("exam-question", static () => Exam(static (view, exam) =>
        {
            // The with expression copies the question settings, so switching the shuffle off
            // leaves the exam's own settings alone. Unshuffled, the first driving question has its
            // right answer at 0 % 3 = 0, which makes Answers[1] a wrong one to mark.
            var questions = new WrittenExamQuestionHandler(exam.QuestionsSettings with { IsShuffled = false }, Host.Current.RandomFor(nameof(DocumentsContent)));
            view.AskQuestion(questions);
            view.MarkWrong(questions.Question.Answers[1]);
        })),
        ("exam-passed", static () => Exam(static (view, exam) => view.ShowResult(exam.Correct, isPassed: true))),
    ];

    private static WrittenExamView Exam(Action<WrittenExamView, WrittenExamHolderSettings> show)
    {
        // Config is built anew on each read, so a preview can't disturb another's settings. The
        // map lookup throws if the driving exam is ever taken out of ExamTexts.
        var view = new WrittenExamView();
        show(view, ExamTexts.Config.ExamsMap[ELicenseExamType.Drive]);
        return view;
    }

    private static DocsView Docs(EDocsType page)
    {
        // The profile goes in before the page is opened, so the page has data to show.
        var view = new DocsView();
        view.SetInfo(Somebody);
        view.OpenSubView(page);
        return view;
    }
}
