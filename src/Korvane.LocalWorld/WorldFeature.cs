using Autofac;

namespace Korvane.LocalWorld;

/// <summary>All that one feature brings to the local world: a small class in the feature's folder, and one line in <see cref="WorldFeatures"/>.</summary>
public abstract class WorldFeature
{
    public abstract void Register(ContainerBuilder builder);
}
