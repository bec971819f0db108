namespace Korvane.Game.Meta.Fraction.Media;

/// <summary>Adverts that wait for an editor.</summary>
public interface IMediaFractionService
{
    /// <summary>The player may edit here and now.</summary>
    event Action? ViewOpened;

    event Action<int, EAdStatus>? AdStatusChanged;
    event Action<CardAdMessageData>? AdAdded;
    event Action<int>? AdRemoved;

    /// <summary>With the text that stands in place of the one that was refused.</summary>
    event Action<string>? BanWordsFound;

    void RequestCards(Action<CardAdMessageData[]?> callback);

    /// <param name="callback">Whether the advert may be edited now, and its text.</param>
    void RequestTakeAdMessageToEdit(int id, Action<bool, string> callback);

    void RequestCancelEdition(Action<bool> callback);
    void RequestPublicAdMessage(string editText, Action<bool> callback);
    void DenyAdMessage(int id);
    void OpenModerationView();
    void SendReport(string reportMessage);
}
