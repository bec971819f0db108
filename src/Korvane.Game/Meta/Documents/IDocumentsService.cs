using Korvane.Game.Core.Player;

namespace Korvane.Game.Meta.Documents;

/// <summary>The player's papers, and showing them to others.</summary>
public interface IDocumentsService
{
    /// <summary>Others take the place of what is open.</summary>
    event Action? ClosingCurrent;

    event Action<ProfileViewData>? DocumentsOpened;
    event Action<OfficerCardViewData>? OfficerCardOpened;

    void OpenOwnDocuments();
    void SendRequestShowDocs(IPlayer selectedPlayer, EDocsType type);
}
