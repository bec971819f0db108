using Korvane.Game.Meta.WrittenExam.UI;

namespace Korvane.Game.UI.ViewService.Providers;

public sealed class WrittenExamViewProvider : BaseViewProvider<WrittenExamView>;
