/*
 * Registers the saved progress and the service that plays the lessons together, since the service
 * takes the progress in its constructor.
 */
using Autofac;
using Korvane.Game.Infrastructure.Scope;
using Quillon.Scopes;

namespace Korvane.Game.UI.Tutorial;

/// <summary>Three short lessons about the HUD.</summary>
public sealed class TutorialFeature : Feature
{
    public override void RegisterGame(ContainerBuilder builder)
    {
        builder.RegisterService<TutorialProgress>();
        builder.RegisterService<TutorialService>();
    }
}
