/*
 * Registers Arrests as a service, which brings in the handcuffs and both console commands.
 */
using Autofac;
using Quillon.Scopes;

namespace Korvane.LocalWorld.Police;

/// <summary>Handcuffs and escorts.</summary>
public sealed class PoliceFeature : WorldFeature
{
    public override void Register(ContainerBuilder builder) => builder.RegisterService<Arrests>();
}
