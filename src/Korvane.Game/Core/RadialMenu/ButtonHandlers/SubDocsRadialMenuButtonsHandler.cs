using Korvane.Game.Meta.Documents;

namespace Korvane.Game.Core.RadialMenu.ButtonHandlers;

/// <summary>The player's papers, for a world whose configuration gives them a ring of their own.</summary>
public sealed class SubDocsRadialMenuButtonsHandler : BaseRadialMenuButtonsHandler
{
    protected override void AddActions() => Add<IDocumentsService>(EDocsRadialButton.Docs, static documents => documents.OpenOwnDocuments());
}
