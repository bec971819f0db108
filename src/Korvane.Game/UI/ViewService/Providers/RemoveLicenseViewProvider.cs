using Korvane.Game.UI.Fraction.Police;

namespace Korvane.Game.UI.ViewService.Providers;

public sealed class RemoveLicenseViewProvider : BaseViewProvider<RemoveLicenseView>;
