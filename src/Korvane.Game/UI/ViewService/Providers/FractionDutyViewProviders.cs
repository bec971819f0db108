/*
 * Gives the medic calls, the gang capture, the moderation of ads and the supply order a provider
 * each; every one keeps its own state and closes in the plain manner.
 */
using Korvane.Game.UI.Fraction.Gang;
using Korvane.Game.UI.Fraction.Media;
using Korvane.Game.UI.Fraction.MedicCalls;
using Korvane.Game.UI.Fraction.Supply;

namespace Korvane.Game.UI.ViewService.Providers;

public sealed class MedicCallsViewProvider : BaseViewProvider<MedicCallsView>;

public sealed class GangCaptureViewProvider : BaseViewProvider<GangCaptureView>;

public sealed class ModerationAdViewProvider : BaseViewProvider<ModerationAdView>;

public sealed class SupplyOrderViewProvider : BaseViewProvider<SupplyOrderView>;
