/*
 * Registers the report service and the presenter of its view in the game's container, which builds
 * them with their dependencies.
 */
using Autofac;
using Korvane.Game.Infrastructure.Scope;
using Korvane.Game.UI.GameReport;
using Quillon.Scopes;

namespace Korvane.Game.Meta.Report;

/// <summary>Reports to the staff, written from the menu.</summary>
public sealed class ReportFeature : Feature
{
    public override void RegisterGame(ContainerBuilder builder)
    {
        builder.RegisterService<ReportService>();
        builder.RegisterService<GameReportViewPresenter>();
    }
}
