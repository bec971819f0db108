/*
 * Keeps the donation screen and the case opening apart, each with its own state and view.
 */
using Korvane.Game.UI.DonationShop;
using Korvane.Game.UI.DonationShop.Case;

namespace Korvane.Game.UI.ViewService.Providers;

public sealed class DonationViewProvider : BaseViewProvider<DonationView>;

public sealed class CaseOpeningViewProvider : BaseViewProvider<CaseOpeningView>;
