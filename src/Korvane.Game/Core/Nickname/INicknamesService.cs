namespace Korvane.Game.Core.Nickname;

/// <summary>Knows which names of other players this one may see.</summary>
public interface INicknamesService
{
    /// <summary>Writes names over mentions. Those of strangers stay as they are.</summary>
    string ReplaceMentionNicknames(string messageValue, bool forChat);
}

public static class NicknamesServiceExtensions
{
    /// <summary>For the parameters of a text. Null, as in the menu, leaves them as they are.</summary>
    public static string[] WriteNames(this INicknamesService? nicknames, string[] parameters) => nicknames is null
        ? parameters
        : [.. parameters.Select(parameter => nicknames.ReplaceMentionNicknames(parameter, forChat: false))];
}
