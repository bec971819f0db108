/*
 * Registers the notice services with the container, which can then hand them to one another
 * through their constructors.
 */
using Autofac;
using Quillon.Scopes;

namespace Korvane.LocalWorld.Infrastructure.Notices;

/// <summary>Words from the world to a player, and questions.</summary>
public sealed class NoticesFeature : WorldFeature
{
    public override void Register(ContainerBuilder builder)
    {
        builder.RegisterService<Courtesy>();
        // Needs Courtesy from above, and NoticeWords needs this one in turn.
        builder.RegisterService<PopUpKeeper>();
        builder.RegisterService<NoticeWords>();
        builder.RegisterService<NoticeRequests>();
        builder.RegisterService<Greetings>();
        builder.RegisterService<SaveWarnings>();
        builder.RegisterService<Tidings>();
    }
}
