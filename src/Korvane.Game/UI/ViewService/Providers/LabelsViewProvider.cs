using Korvane.Game.Core.Labels;

namespace Korvane.Game.UI.ViewService.Providers;

public sealed class LabelsViewProvider : BaseViewProvider<LabelsView>;
