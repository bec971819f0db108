using Autofac;
using Quillon.Scopes;

namespace Korvane.LocalWorld.Fraction.Medic;

/// <summary>Calls for medics, and those who answer them.</summary>
public sealed class MedicFeature : WorldFeature
{
    public override void Register(ContainerBuilder builder)
    {
        builder.RegisterService<MedicCalls>();
        builder.RegisterService<MedicKeeper>();
        builder.RegisterService<Patients>();
    }
}
