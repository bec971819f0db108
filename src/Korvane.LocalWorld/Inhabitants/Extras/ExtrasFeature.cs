using Autofac;
using Quillon.Scopes;

namespace Korvane.LocalWorld.Inhabitants.Extras;

/// <summary>People who come for one errand.</summary>
public sealed class ExtrasFeature : WorldFeature
{
    public override void Register(ContainerBuilder builder) => builder.RegisterService<Errands>();
}
