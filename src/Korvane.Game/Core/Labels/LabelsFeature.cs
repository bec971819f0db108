/*
 * Adds LabelsPresenter to the game's container, from which code that registers labels can receive
 * it.
 */
using Autofac;
using Korvane.Game.Infrastructure.Scope;
using Quillon.Scopes;

namespace Korvane.Game.Core.Labels;

/// <summary>Words that hang over places.</summary>
public sealed class LabelsFeature : Feature
{
    public override void RegisterGame(ContainerBuilder builder) => builder.RegisterService<LabelsPresenter>();
}
