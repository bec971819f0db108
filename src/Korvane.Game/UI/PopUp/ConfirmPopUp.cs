using Quillon.Interface;

namespace Korvane.Game.UI.PopUp;

/// <summary>Yes or no.</summary>
public sealed class ConfirmPopUp : PopUp
{
    private readonly Action<bool> _onConfirm;

    public ConfirmPopUp(string header, string content, Action<bool> onConfirm) : base(header, content)
    {
        _onConfirm = onConfirm;
        AddButtons(new Button("_popUpNo", Decline) { Shortcut = "escape" },
            new Button("_popUpYes", () => Answer(() => onConfirm(true)), tone: Tone.Accent) { Shortcut = "enter" });
    }

    public override void Decline() => Answer(() => _onConfirm(false));
}
