using Korvane.Game.UI.Design;
using Quillon.Interface;

namespace Korvane.Game.UI.PopUp;

/// <summary>A yes that nobody says by accident: the slider has to go all the way.</summary>
public sealed class SliderConfirmPopUp : PopUp
{
    public SliderConfirmPopUp() : base("_popUpNo")
    {
        AddBody(new Column(gap: 8)
        {
            new ConfirmSlider(() => Answer(() => Confirmed?.Invoke(true))),
            new Label("_popUpSlide", TextRole.Caption) { TextAlign = 0.5f },
        });
        AddButtons(CloseButton);
    }

    public event Action<bool>? Confirmed;

    protected override void Decline() => Confirmed?.Invoke(false);
}
