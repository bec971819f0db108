using Korvane.Game.UI.VehiclePassport;

namespace Korvane.Game.UI.ViewService.Providers;

public sealed class VehiclePassportViewProvider : BaseViewProvider<VehiclePassportView>;
