using Autofac;
using Korvane.Game.Infrastructure.Scope;
using Korvane.Game.UI.MainMenu.View.Welcome;
using Quillon.Scopes;

namespace Korvane.Game.UI.MainMenu.View.Introduction;

/// <summary>The first screens of the menu: terms and welcome.</summary>
public sealed class IntroductionFeature : Feature
{
    public override void RegisterMenu(ContainerBuilder builder)
    {
        builder.RegisterService<IntroductionService>();
        builder.RegisterService<WelcomePresenter>();
    }
}
