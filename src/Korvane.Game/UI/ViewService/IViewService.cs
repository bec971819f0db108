namespace Korvane.Game.UI.ViewService;

/// <summary>
/// The screens of the menu or of the game. A full-screen one replaces the full-screen one before it and hides the others
/// until it closes. Any screen that opens or closes brings hidden ones back; hide them again on <see cref="ViewHided"/>.
/// </summary>
public interface IViewService
{
    /// <summary>A screen has closed.</summary>
    event Action<IViewProvider>? ViewHided;

    /// <summary>Shows or hides all open screens but some.</summary>
    void DisplayViews(bool isDisplay, params ReadOnlySpan<Type> excludedTypes);

    /// <summary>Hides all but some until <see cref="ReleaseViews"/>. One that opens meanwhile is seen until the next opens or closes.</summary>
    void SuppressViews(params Type[] excludedTypes);

    void ReleaseViews();

    /// <summary>
    /// A game of skill is played over the picture. What was open waits for its end, and so does the HUD that opens meanwhile;
    /// windows and forms that open lie over the game.
    /// </summary>
    bool IsGamePlayed { get; set; }

    /// <summary>The one provider of a class; ask for it in the constructor.</summary>
    T GetViewProvider<T>() where T : class, IViewProvider;

    IViewProvider GetViewProvider(Type type);
    void ShowProviders(params ReadOnlySpan<Type> providerTypes);
    void HideProviders(params ReadOnlySpan<Type> providerTypes);
    bool ContainsFullscreenView();

    /// <summary>Hides a full-screen one that was asked for and isn't there yet.</summary>
    /// <returns>False when there is none.</returns>
    bool CallOff();

    /// <summary>Hides the full-screen ones, also the stages: the player has been taken away from whatever they were about.</summary>
    void CloseWindows();

    /// <summary>What a window or a form does when it opens: the menu and its settings go, for there is something to see behind them.</summary>
    void CloseMenus();
}
