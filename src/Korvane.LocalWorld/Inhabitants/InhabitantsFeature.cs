/*
 * Adds onlookers, townsfolk and street life to the container as services, so that their
 * constructor dependencies are resolved there.
 */
using Autofac;
using Quillon.Scopes;

namespace Korvane.LocalWorld.Inhabitants;

/// <summary>People on the streets.</summary>
public sealed class InhabitantsFeature : WorldFeature
{
    public override void Register(ContainerBuilder builder)
    {
        builder.RegisterService<Onlookers>();
        builder.RegisterService<Townsfolk>();
        builder.RegisterService<StreetLife>();
    }
}
