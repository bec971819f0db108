using Korvane.Game.Core.Player;

namespace Korvane.Game.Meta.Documents;

/// <summary>The player's papers, and showing them to others.</summary>
public interface IDocumentsService
{
    void OpenOwnDocuments();
    void SendRequestShowDocs(IPlayer selectedPlayer, EDocsType type);
}
