using Quillon.Assets;

namespace Korvane.Game.UI.ViewService;

/// <summary>How one screen behaves among the others.</summary>
public sealed record ViewProviderConfig
{
    public AssetReference ViewReference { get; init; }

    /// <summary>It hides the screens opened before it and replaces the full-screen one before it.</summary>
    public bool IsFullscreen { get; init; }

    /// <summary>Besides itself, a full-screen one leaves these alone.</summary>
    public IReadOnlyList<Type> Spared { get; init; } = [];

    /// <summary>Other screens never hide it.</summary>
    public bool IsDisplayIgnore { get; init; }

    /// <summary>It also closes full-screen ones that others never hide, as a fall does.</summary>
    public bool ClosesStages { get; init; }

    /// <summary>It closes when one opens that would otherwise lie unseen below it.</summary>
    public bool GivesWay { get; init; }

    /// <summary>Those that give way close for it, as they do for each full-screen one.</summary>
    public bool ClosesMenus { get; init; }

    /// <summary>It fades and moves on its way in and out, as its view's <see cref="GameViews.BaseViewData"/> says.</summary>
    public bool IsAnimated { get; init; }

    /// <summary>Once made it is kept, so that it opens at once.</summary>
    public bool IsAlwaysCached { get; init; }

    /// <summary>It is made anew each time.</summary>
    public bool IsAlwaysRelease { get; init; }

    public EViewSortingOrder SortOrder { get; init; }
}
