/*
 * Registers the services for health, hunger, hits, knockdowns and first aid. They get one another
 * through their constructors, as BodyWords does with Bodies and Knockdowns.
 */
using Autofac;
using Quillon.Scopes;

namespace Korvane.LocalWorld.Health;

/// <summary>Health, hunger, wounds, and who helps.</summary>
public sealed class HealthFeature : WorldFeature
{
    public override void Register(ContainerBuilder builder)
    {
        builder.RegisterService<Bodies>();
        builder.RegisterService<HitKeeper>();
        builder.RegisterService<Hunger>();
        builder.RegisterService<Ambulance>();
        builder.RegisterService<Casualties>();
        builder.RegisterService<Knockdowns>();
        builder.RegisterService<FirstAid>();
        builder.RegisterService<HealthKeeper>();
        builder.RegisterService<BodyWords>();
    }
}
