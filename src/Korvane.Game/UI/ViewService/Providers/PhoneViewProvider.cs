using Korvane.Game.UI.Phone;

namespace Korvane.Game.UI.ViewService.Providers;

public sealed class PhoneViewProvider : BaseViewProvider<PhoneView>;
