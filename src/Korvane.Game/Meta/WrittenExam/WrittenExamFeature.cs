using Autofac;
using Korvane.Game.Infrastructure.Scope;
using Korvane.Game.Meta.WrittenExam.Core;
using Quillon.Scopes;

namespace Korvane.Game.Meta.WrittenExam;

/// <summary>Exams on paper.</summary>
public sealed class WrittenExamFeature : Feature
{
    public override void RegisterGame(ContainerBuilder builder) => builder.RegisterService<WrittenExamManager>();
}
