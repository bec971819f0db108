/*
 * Names the kinds of window that PopUpService.Show can open.
 */
namespace Korvane.Game.UI.PopUp;

public enum EPopUpType
{
    None = 0,

    /// <summary>Only tells something.</summary>
    Default = 1,

    Confirm = 2,
    ConfirmPayment = 3,
    ConfirmSlider = 4,
    NumberInput = 5,
}
