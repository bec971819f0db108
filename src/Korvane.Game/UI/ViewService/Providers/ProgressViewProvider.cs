using Korvane.Game.UI.Progress;

namespace Korvane.Game.UI.ViewService.Providers;

public sealed class ProgressViewProvider : BaseViewProvider<ProgressView>;
