/*
 * The member names also go into text keys, such as _passwordMailTitle.
 */
namespace Korvane.Game.UI.MainMenu.View.UpdatePassword;

public enum EUpdateStep
{
    Mail = 0,
    Code = 1,
    NewPassword = 2,
}
