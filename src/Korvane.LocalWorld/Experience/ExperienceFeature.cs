/*
 * Puts the services for levels, skills and payday into the container, which creates them and hands
 * them their dependencies.
 */
using Autofac;
using Quillon.Scopes;

namespace Korvane.LocalWorld.Experience;

/// <summary>Experience, levels and payday.</summary>
public sealed class ExperienceFeature : WorldFeature
{
    public override void Register(ContainerBuilder builder)
    {
        builder.RegisterService<Levels>();
        builder.RegisterService<Skills>();
        builder.RegisterService<Payday>();
    }
}
