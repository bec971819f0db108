using Autofac;
using Quillon.Scopes;

namespace Korvane.LocalWorld.Storage;

/// <summary>Tells players when nothing can be saved.</summary>
public sealed class StorageFeature : WorldFeature
{
    public override void Register(ContainerBuilder builder) => builder.RegisterService<SaveWarnings>();
}
