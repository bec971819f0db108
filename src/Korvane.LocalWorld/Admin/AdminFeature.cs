/*
 * Registers the services behind the staff's panel, their chat, their rights and the record of
 * their deeds.
 */
using Autofac;
using Korvane.LocalWorld.Infrastructure.Possibilities;
using Quillon.Scopes;

namespace Korvane.LocalWorld.Admin;

/// <summary>The staff: who belongs to it, what they can do, and the record of it.</summary>
public sealed class AdminFeature : WorldFeature
{
    public override void Register(ContainerBuilder builder)
    {
        builder.RegisterService<StaffRights>();
        builder.RegisterService<Ranks>();
        builder.RegisterService<Subjects>();
        builder.RegisterService<PlayerFiles>();
        builder.RegisterService<StaffChat>();
        // Nobody has to call it for console words, used rights or arrivals: it subscribes to those
        // when its scope starts.
        builder.RegisterService<AuditLog>();
        builder.RegisterService<CityRecords>();
        builder.RegisterService<ReportDesk>();
        builder.RegisterService<StaffVehicles>();
        builder.RegisterService<StaffWords>();
        builder.RegisterService<Watching>();
        builder.RegisterService<NametagKeeper>();
        // Takes six of the services above through its constructor.
        builder.RegisterService<AdminKeeper>();
    }
}
