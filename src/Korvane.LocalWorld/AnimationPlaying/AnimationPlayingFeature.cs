/*
 * Puts FavoriteKeeper into the container; how favourites are kept and merged is decided there.
 */
using Autofac;
using Quillon.Scopes;

namespace Korvane.LocalWorld.AnimationPlaying;

/// <summary>Favourite gestures.</summary>
public sealed class AnimationPlayingFeature : WorldFeature
{
    public override void Register(ContainerBuilder builder) => builder.RegisterService<FavoriteKeeper>();
}
