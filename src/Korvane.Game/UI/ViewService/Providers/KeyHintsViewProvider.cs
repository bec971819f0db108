using Korvane.Game.UI.KeyHints;

namespace Korvane.Game.UI.ViewService.Providers;

public sealed class KeyHintsViewProvider : BaseViewProvider<KeyHintsView>;
