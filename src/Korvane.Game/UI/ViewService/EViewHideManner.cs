namespace Korvane.Game.UI.ViewService;

/// <summary>How a provider closes its screen.</summary>
public enum EViewHideManner
{
    /// <summary>It has closed when its view is out of sight. One that is loading opens first.</summary>
    Plain,

    /// <summary>Always with an animation. One that is loading never opens, and one that is closed says so again.</summary>
    Withdrawing,

    /// <summary>It has closed at once, while its view is still on its way out.</summary>
    Hasty,
}
