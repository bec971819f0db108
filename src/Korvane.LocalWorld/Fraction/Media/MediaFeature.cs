using Autofac;
using Quillon.Scopes;

namespace Korvane.LocalWorld.Fraction.Media;

/// <summary>Adverts and those who check them.</summary>
public sealed class MediaFeature : WorldFeature
{
    public override void Register(ContainerBuilder builder) => builder.RegisterService<Newsdesk>();
}
