using Korvane.Game.UI.RealEstate;

namespace Korvane.Game.UI.ViewService.Providers;

public sealed class HouseOutsideInfoViewProvider : BaseViewProvider<HouseOutsideInfoView>;

public sealed class HouseInsideInfoViewProvider : BaseViewProvider<HouseInsideInfoView>;

public sealed class RealtorViewProvider : BaseViewProvider<RealtorView>;
