using Korvane.Game.UI.GameViews;

namespace Korvane.Game.UI.ViewService;

/// <summary>
/// Stands for one screen, open or not. Presenters attach to its view on <see cref="Ready"/> and let go on
/// <see cref="Hiding"/>.
/// </summary>
public interface IViewProvider
{
    event Action<IViewProvider>? ShowRequested;
    event Action<IViewProvider>? HideRequested;

    /// <summary>The view is loaded and on the screen.</summary>
    event Action? Ready;

    event Action? Hided;

    /// <summary>The view is still there for a last look.</summary>
    event Action? Hiding;

    bool IsReady { get; }

    /// <summary>It was asked for and isn't there yet.</summary>
    bool IsComing { get; }

    bool IsFullscreen { get; }

    /// <summary>Other screens never hide it.</summary>
    bool IsIgnoreDisplay { get; }

    /// <summary>Opening, it also closes the full-screen ones that others never hide.</summary>
    bool ClosesStages { get; }

    /// <summary>It goes when a full-screen one or a form opens.</summary>
    bool GivesWay { get; }

    /// <summary>Opening, it closes those that give way.</summary>
    bool ClosesMenus { get; }

    /// <summary>It belongs to the street: whenever it opens, it lies below the full-screen ones.</summary>
    bool IsHud { get; }

    /// <summary>The player has asked for it, and an answer decides whether it opens. Then show it, or hide it.</summary>
    void Expect();

    /// <summary>Does nothing while it is loading or shown.</summary>
    void Show();

    /// <summary>While it is loading, it hides as soon as it is ready.</summary>
    void Hide();

    /// <summary>Only hides it from sight: it stays open.</summary>
    void SetVisible(bool isDisplay);

    void SetConfig(ViewProviderConfig config);
    BaseView? GetBaseView();

    /// <summary>Called by the factory before anything else.</summary>
    void Attach(ViewContext context);
}
