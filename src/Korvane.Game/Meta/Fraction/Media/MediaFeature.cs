/*
 * Puts the adverts feature together: the network provider becomes a part of the player, and the
 * service and the moderation screen's presenter go into the game's container.
 */
using Autofac;
using Korvane.Game.Infrastructure.Network.NetworkProviders.Fraction;
using Korvane.Game.Infrastructure.Scope;
using Korvane.Game.UI.Fraction.Media;
using Quillon.Scopes;

namespace Korvane.Game.Meta.Fraction.Media;

public sealed class MediaFeature : Feature
{
    public override IEnumerable<PlayerPart> PlayerParts => [PlayerPart.Of<NetworkMediaFractionProvider>(35)];

    public override void RegisterGame(ContainerBuilder builder)
    {
        builder.RegisterService<MediaFractionService>();
        builder.RegisterService<ModerationAdViewPresenter>();
    }
}
