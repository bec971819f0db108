/*
 * Registers the documents service with the two presenters that listen to its events, and adds to
 * the player the network part from which that service gets its data.
 */
using Autofac;
using Korvane.Game.Infrastructure.Scope;
using Quillon.Scopes;

namespace Korvane.Game.Meta.Documents;

/// <summary>Papers: one's own, and those that others show.</summary>
public sealed class DocumentsFeature : Feature
{
    public override IEnumerable<PlayerPart> PlayerParts => [PlayerPart.Of<NetworkDocumentsProvider>(56)];

    public override void RegisterGame(ContainerBuilder builder)
    {
        builder.RegisterService<DocumentsService>();
        builder.RegisterService<DocsViewPresenter>();
        builder.RegisterService<OfficerIdViewPresenter>();
    }
}
