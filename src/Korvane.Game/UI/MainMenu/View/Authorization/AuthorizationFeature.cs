/*
 * Registers the services and presenters of login, registration and password reset for the menu.
 * They reach each other through constructor parameters: AuthorizationPresenter, for instance, asks
 * for AuthorizationService and AuthorizationNotice.
 */
using Autofac;
using Korvane.Game.Infrastructure.Scope;
using Korvane.Game.UI.MainMenu.View.UpdatePassword;
using Quillon.Scopes;

namespace Korvane.Game.UI.MainMenu.View.Authorization;

/// <summary>Registration, login and forgotten passwords.</summary>
public sealed class AuthorizationFeature : Feature
{
    public override void RegisterMenu(ContainerBuilder builder)
    {
        builder.RegisterService<AuthorizationService>();
        builder.RegisterService<PasswordResetService>();
        builder.RegisterService<AuthorizationNotice>();
        builder.RegisterService<AuthorizationPresenter>();
        builder.RegisterService<RegistrationPresenter>();
        builder.RegisterService<UpdatePasswordPresenter>();
    }
}
