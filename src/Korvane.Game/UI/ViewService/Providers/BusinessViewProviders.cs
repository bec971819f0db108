/*
 * Gives three business screens a provider each, so that they load, open and close independently of
 * one another.
 */
using Korvane.Game.UI.Business;

namespace Korvane.Game.UI.ViewService.Providers;

public sealed class BusinessAuctionViewProvider : BaseViewProvider<BusinessAuctionView>;

public sealed class BusinessInfoViewProvider : BaseViewProvider<BusinessInfoView>;

public sealed class BusinessOwnerViewProvider : BaseViewProvider<BusinessOwnerView>;
