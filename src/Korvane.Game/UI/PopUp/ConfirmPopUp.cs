/*
 * Asks a yes or no question and raises Confirmed once, through Answer of the base class; the close
 * button and Escape say no.
 */
using Quillon.Interface;

namespace Korvane.Game.UI.PopUp;

/// <summary>Yes or no.</summary>
public sealed class ConfirmPopUp : PopUp
{
    public ConfirmPopUp() : base("_popUpNo") => AddButtons(CloseButton,
        new Button("_popUpYes", () => Answer(() => Confirmed?.Invoke(true)), tone: Tone.Accent) { Shortcut = "enter" });

    public event Action<bool>? Confirmed;

    protected override void Decline() => Confirmed?.Invoke(false);
}
