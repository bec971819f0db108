using Korvane.Game.UI.Trade;

namespace Korvane.Game.UI.ViewService.Providers;

public sealed class TradeViewProvider : BaseViewProvider<TradeView>;
