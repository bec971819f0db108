namespace Korvane.Game.Infrastructure.Utils;

public static class GameExitUtility
{
    public static bool IsExiting => Host.Current.App.IsQuitting;
}
