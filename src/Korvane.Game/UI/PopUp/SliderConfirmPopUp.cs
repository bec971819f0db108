using Korvane.Game.UI.Design;
using Quillon.Interface;

namespace Korvane.Game.UI.PopUp;

/// <summary>A yes that nobody says by accident: the slider has to go all the way.</summary>
public sealed class SliderConfirmPopUp : PopUp
{
    private readonly Action<bool> _onConfirm;

    public SliderConfirmPopUp(string header, string content, Action<bool> onConfirm) : base(header, content)
    {
        _onConfirm = onConfirm;
        AddBody(new Column(gap: 6)
        {
            new ConfirmSlider(() => Answer(() => onConfirm(true))),
            new Label("_popUpSlide", TextRole.Caption) { TextAlign = 0.5f },
        });
        AddButtons(new Button("_popUpNo", Decline) { Shortcut = "escape" });
    }

    public override void Decline() => Answer(() => _onConfirm(false));
}
