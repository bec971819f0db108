/*
 * Hooks gestures into the game: the player gets the network component, and the game's container
 * gets the service that holds the catalogue, together with the two presenters of its interface.
 */
using Autofac;
using Korvane.Game.Infrastructure.Scope;
using Korvane.Game.UI.AnimationPlaying;
using Quillon.Scopes;

namespace Korvane.Game.Core.AnimationPlaying;

/// <summary>Gestures and dances.</summary>
public sealed class AnimationPlayingFeature : Feature
{
    public override IEnumerable<PlayerPart> PlayerParts => [PlayerPart.Of<NetworkAnimationPlayingProvider>(42)];

    public override void RegisterGame(ContainerBuilder builder)
    {
        builder.RegisterService<AnimationPlayingService>();
        builder.RegisterService<AnimationPlayingViewPresenter>();
        builder.RegisterService<StopAnimationPlayingPresenter>();
    }
}
