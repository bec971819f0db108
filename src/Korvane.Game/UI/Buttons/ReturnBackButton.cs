using Korvane.Game.UI.Design;
using Quillon.Interface;

namespace Korvane.Game.UI.Buttons;

/// <summary>Leads to the page before, as Escape does.</summary>
public sealed class ReturnBackButton : Button
{
    public ReturnBackButton() : base(Icons.Get(MaterialIconKind.ArrowLeft), tone: Tone.Quiet) => Shortcut = "escape";

    public void Show() => Visible = true;

    public void Hide() => Visible = false;
}
