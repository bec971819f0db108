using System.Globalization;
using Korvane.Game.API.Response;

namespace Korvane.Game.UI.MainMenu.View.Lobby;

/// <summary>A piece of news as the cards show it.</summary>
public sealed record NewsDto(string Title, string ShortDescription, string Description, string? ImageLink, string Date)
{
    public static NewsDto Of(NewsResponse news, CultureInfo culture) => new(
        news.Title ?? "", news.ShortDescription ?? "", news.Description ?? "", news.ImageLink, FormatDate(news.CreatedAt, culture));

    /// <summary>What is no date shows as it came.</summary>
    public static string FormatDate(string? text, CultureInfo culture) =>
        DateTime.TryParse(text, CultureInfo.InvariantCulture, out var date) ? date.ToString("d", culture) : text ?? "";
}
