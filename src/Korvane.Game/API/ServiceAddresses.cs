using System.Globalization;

namespace Korvane.Game.API;

/// <summary>Where the services of the shared world are, or those of the local world.</summary>
public sealed record ServiceAddresses
{
    /// <summary>Ends in "/api/"; routes are appended as they are.</summary>
    public string ApiUrl { get; init; } = "https://api.korvane.example/api/";

    /// <summary>Takes the report about the device.</summary>
    public string DeviceGraphicsUrl { get; init; } = "https://www.korvane.example/api/graphics";

    /// <summary>The web site, ending in a slash: rules, privacy, agreement, support, account.</summary>
    public string SiteUrl { get; init; } = "https://www.korvane.example/";

    /// <summary>Tells apart the worlds in which somebody is a guest with the same data; null for all others.</summary>
    public string? World { get; init; }

    /// <summary>Of a world that serves everything itself.</summary>
    /// <param name="world">Without a slash at its end.</param>
    public static ServiceAddresses At(string world) => new() { ApiUrl = $"{world}/api/", DeviceGraphicsUrl = $"{world}/api/graphics", SiteUrl = $"{world}/site/" };

    /// <param name="language">Chosen in the game; the browser may prefer another one.</param>
    public string PageOf(string page, CultureInfo language) => $"{SiteUrl}{page}?lang={language.TwoLetterISOLanguageName}";
}
