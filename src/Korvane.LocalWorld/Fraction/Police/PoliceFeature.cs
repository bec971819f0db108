/*
 * Registers the police services with the container, through which Patrols and PoliceKeeper get
 * Custody, Wanted, Tickets, Searches and Arrests in their constructors. A new service that others
 * ask for needs its line here too.
 */
using Autofac;
using Quillon.Scopes;

namespace Korvane.LocalWorld.Fraction.Police;

/// <summary>The law, from both sides.</summary>
public sealed class PoliceFeature : WorldFeature
{
    public override void Register(ContainerBuilder builder)
    {
        builder.RegisterService<Custody>();
        builder.RegisterService<Wanted>();
        builder.RegisterService<Tickets>();
        builder.RegisterService<Searches>();
        builder.RegisterService<Arrests>();
        builder.RegisterService<Calls>();
        builder.RegisterService<Patrols>();
        builder.RegisterService<DrivingChecks>();
        builder.RegisterService<PoliceKeeper>();
    }
}
