namespace Korvane.Game.UI.MainMenu.View.Lobby;

/// <summary>Which page numbers the buttons below the news offer: those around the current one.</summary>
public static class NewsPages
{
    public const int NewsPerPage = 4;
    public const int MaxButtons = 7;

    public static int Count(int newsCount) => (newsCount + NewsPerPage - 1) / NewsPerPage;

    public static int FirstButton(int currentPage, int pageCount) =>
        Math.Clamp(currentPage - MaxButtons / 2, 0, Math.Max(pageCount - MaxButtons, 0));
}
