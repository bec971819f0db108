/*
 * Turns a link into a SpectateIntent by text alone, without keeping any state. Scheme and host are
 * checked first, then the query fills the intent pair by pair, and the intent itself decides
 * whether it is complete.
 */
using System.Globalization;

namespace Korvane.Game.Infrastructure.DeepLink;

/// <summary>Reads links such as korvane://spectate?server=3&amp;order=77&amp;report=5.</summary>
public static class DeepLinkParser
{
    public const string Scheme = "korvane";
    public const string SchemePrefix = Scheme + "://";
    public const string SpectateHost = "spectate";
    public const string ServerParameter = "server", OrderParameter = "order", ReportParameter = "report";

    public static bool TryParseSpectate(string? url, out SpectateIntent intent)
    {
        intent = default;
        // Null becomes an empty text, which fails the prefix test below.
        var link = (url ?? "").Trim().Trim('"');
        if (!link.StartsWith(SchemePrefix, StringComparison.OrdinalIgnoreCase)
            || link[SchemePrefix.Length..].TrimEnd('/').Split('?', 2) is not [var action, var query]
            || !action.TrimEnd('/').Equals(SpectateHost, StringComparison.OrdinalIgnoreCase))
            return false;

        foreach (var pair in query.Split('&'))
        {
            if (pair.Split('=', 2) is not [var name, var value])
                continue;

            // What isn't a number becomes 0, and nobody has that one.
            intent = name.ToLowerInvariant() switch
            {
                ServerParameter => intent with { ServerId = int.TryParse(value, CultureInfo.InvariantCulture, out var id) ? id : 0 },
                OrderParameter => intent with { OrderId = Number(value) },
                ReportParameter => intent with { ReportId = Number(value) },
                _ => intent,
            };
        }

        // The report may be missing, but server and order may not. With order=77 alone this is
        // false, though intent still carries the 77.
        return intent.IsValid;
    }

    private static uint Number(string value) => uint.TryParse(value, CultureInfo.InvariantCulture, out var number) ? number : 0;
}
