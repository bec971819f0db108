/*
 * Shows the app's version as caption text, read anew each time it is enabled.
 */
using Quillon.Interface;

namespace Korvane.Game.UI.Tools;

/// <summary>The game's version, for reports.</summary>
public sealed class VersionView : Label
{
    public VersionView() => Role = TextRole.Caption;

    protected override void OnEnabled() => Text = Host.App.Version;
}
