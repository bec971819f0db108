using Korvane.Game.UI.Menu.Settings;

namespace Korvane.Game.UI.ViewService.Providers;

public sealed class SettingsViewProvider : BaseViewProvider<SettingsView>;
