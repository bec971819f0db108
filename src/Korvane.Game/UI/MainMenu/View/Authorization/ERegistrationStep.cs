/*
 * Steps of a registration from zero; AuthorizationView shows them plus one.
 */
namespace Korvane.Game.UI.MainMenu.View.Authorization;

public enum ERegistrationStep
{
    LoginAndEmail = 0,
    Password = 1,
}
