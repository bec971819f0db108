namespace Korvane.Game.Infrastructure.Utils;

/// <summary>For code that holds no host and must not begin anything while the game ends.</summary>
public static class GameExitUtility
{
    public static bool IsExiting => Host.Current.App.IsQuitting;
}
