using Quillon.Interface;

namespace Korvane.Game.UI.Design;

/// <summary>A piece of the HUD's plan. A size that is missing follows the content.</summary>
public readonly record struct HudPlace(Place Place, float Width = float.NaN, float Height = float.NaN);

/// <summary>
/// Where everything on the HUD stands. Nothing stands anywhere else, and a test looks at all of it together for pieces that
/// lie on each other. Units are those of a screen 720 high.
/// </summary>
public static class HudPlaces
{
    private const float Edge = Pieces.Edge;

    /// <summary>As wide and as high is what a finger presses.</summary>
    public const float Finger = 54;

    /// <summary>
    /// Notices stand so far below the upper edge, lower while a call is above them, and higher while a window is open, so that
    /// its name and its search stay free.
    /// </summary>
    public const float NoticeTop = 24, NoticeTopBelowCall = 108, NoticeTopAboveWindow = 4;

    public static HudPlace Chat { get; } = new(Place.TopLeft(Edge, Edge), 390, 194);
    public static HudPlace FirstKeys { get; } = new(Place.TopLeft(Edge, 240));
    public static HudPlace SmallMap { get; } = new(Place.BottomLeft(Edge, 70), 210, 168);
    public static HudPlace Health { get; } = new(Place.BottomLeft(Edge, Edge), 210, 34);
    public static HudPlace Microphone { get; } = new(Place.BottomLeft(246, Edge), 34, 34);

    public static HudPlace Megaphone { get; } = new(Place.BottomLeft(246, 70), Height: 34);

    /// <summary>Carries a <see cref="Notification.NoticeCeiling"/> with <see cref="NoticeTopBelowCall"/>.</summary>
    public static HudPlace Call { get; } = new(Place.Top(Edge), 320, 64);

    public static HudPlace Notice { get; } = new(Place.Top(NoticeTop), 420);
    public static HudPlace Progress { get; } = new(Place.Bottom(244), 300);
    public static HudPlace Announcement { get; } = new(Place.Bottom(128));
    public static HudPlace EndOfGesture { get; } = new(Place.Bottom(82), Height: 36);
    public static HudPlace Offers { get; } = new(Place.BottomEdge(new Edges(0, 0, 0, Edge)), Height: 44);

    public static HudPlace Clock { get; } = new(Place.TopRight(Edge, Edge), Height: 34);
    public static HudPlace Cash { get; } = new(Place.TopRight(Edge, 68), Height: 36);
    public static HudPlace KvShop { get; } = new(Place.TopRight(Edge, 112), 40, 40);

    /// <summary>What there is to do now, at most 260 high. Put it into a <see cref="HudTurn"/>, because several want to stand here.</summary>
    public static HudPlace Task { get; } = new(Place.TopRight(Edge, 160), 296);

    public static HudPlace Weapon { get; } = new(Place.BottomRight(Edge, Edge), 166, 64);
    public static HudPlace Speedometer { get; } = new(Place.BottomRight(Edge, 24), 212, 208);
    public static HudPlace Radio { get; } = new(Place.BottomRight(Edge, 246), 40, 40);

    // Buttons for fingers. Each has a place of its own, so that none moves when the player puts another one elsewhere.
    public static HudPlace Menu { get; } = ForFinger(Place.TopLeft(Edge, 240));
    public static HudPlace Voice { get; } = ForFinger(Place.TopLeft(Edge, 308));
    public static HudPlace MegaphoneButton { get; } = ForFinger(Place.TopLeft(Edge, 376));
    public static HudPlace Ring { get; } = ForFinger(Place.BottomRight(250, 166));

    public static HudPlace Jump { get; } = ForFinger(Place.BottomRight(Edge, 102));
    public static HudPlace Action { get; } = ForFinger(Place.BottomRight(94, 102));
    public static HudPlace Aim { get; } = ForFinger(Place.BottomRight(160, 102));
    public static HudPlace Reload { get; } = ForFinger(Place.BottomRight(226, 102));

    public static HudPlace Gas { get; } = ForFinger(Place.BottomRight(250, 84));
    public static HudPlace Brake { get; } = ForFinger(Place.BottomRight(316, 84));
    public static HudPlace HandBrake { get; } = ForFinger(Place.BottomRight(316, 166));
    public static HudPlace Engine { get; } = ForFinger(Place.BottomRight(80, 240));
    public static HudPlace RightIndicator { get; } = ForFinger(Place.BottomRight(144, 240));
    public static HudPlace AllIndicators { get; } = ForFinger(Place.BottomRight(208, 240));
    public static HudPlace LeftIndicator { get; } = ForFinger(Place.BottomRight(272, 240));

    /// <summary>Over the right column.</summary>
    public static HudPlace Phone { get; } = new(Place.BottomRight(Edge, 20), 326, 664);

    private static HudPlace ForFinger(Place place) => new(place, Finger, Finger);

    public static T At<T>(this T widget, HudPlace place) where T : Widget
    {
        widget.Place = place.Place;
        if (!float.IsNaN(place.Width))
            widget.Width = place.Width;
        if (!float.IsNaN(place.Height))
            widget.Height = place.Height;
        return widget;
    }
}
