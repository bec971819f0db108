namespace Korvane.Game.UI.MainMenu.View.Authorization;

/// <summary>What the authorization screen is open for.</summary>
public enum EAuthorizationMod
{
    Create = 0,
    Login = 1,
    UpdatePassword = 2,
}
