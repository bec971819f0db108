namespace Korvane.Game.UI.ViewService;

/// <summary>Which screen lies above which. The gaps leave room between layers.</summary>
public enum EViewSortingOrder
{
    /// <summary>The view's own order stays.</summary>
    NotSpecified = 0,
    LowerBackground = 1,
    Background = 5,
    UpperBackground = 9,
    LowerBottom = 11,
    Bottom = 15,
    UpperBottom = 19,
    LowerCenter = 21,
    Center = 25,
    UpperCenter = 29,
    LowerTop = 31,
    Top = 35,
    UpperTop = 39,
    LowerForeground = 41,
    Foreground = 45,
    UpperForeground = 49,
}
