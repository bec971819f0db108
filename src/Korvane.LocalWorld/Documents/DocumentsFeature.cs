using Autofac;
using Quillon.Scopes;

namespace Korvane.LocalWorld.Documents;

/// <summary>Licences, papers, and the exams that lead to them.</summary>
public sealed class DocumentsFeature : WorldFeature
{
    public override void Register(ContainerBuilder builder)
    {
        builder.RegisterService<Licences>();
        builder.RegisterService<PapersKeeper>();
        builder.RegisterService<Exams>();
        builder.RegisterService<LicenceOffice>();
    }
}
