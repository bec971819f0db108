using Korvane.Game.Infrastructure.Localization;

namespace Korvane.Game.Core.Nickname;

public static class LocalizationParameterExtensions
{
    /// <summary>Translates those parameters that are text keys: their bit is set in the mask. Mentions of players stay.</summary>
    public static string[] LocalizeParameters(this ILocalizationController texts, string[] parameters, int mask)
    {
        string Localize(string parameter, int index) =>
            (mask & (1 << index)) != 0 && !NicknameUtils.MatchMention(parameter)
                ? texts.GetFormattedLocalizedString(parameter)
                : parameter;

        return [.. parameters.Select(Localize)];
    }
}
