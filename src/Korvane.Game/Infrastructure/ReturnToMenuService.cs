using Korvane.Game.Infrastructure.Curtain;
using Quillon.Tasks;

namespace Korvane.Game.Infrastructure;

/// <summary>The way to the menu: after the start-up, a lost connection, a kick or a failed spawn.</summary>
public sealed class ReturnToMenuService(ICurtainService curtain, ISceneLoader scenes, FrameTasks tasks)
{
    private const int MaxRetryDelaySeconds = 5;

    private bool _isReturning;

    public void Return()
    {
        if (_isReturning)
            return;

        _isReturning = true;
        curtain.Show();
        ReturnAsync().Forget();
    }

    /// <summary>There is nowhere else to go, so a menu that doesn't load is tried again.</summary>
    private async Task ReturnAsync()
    {
        for (var attempt = 1; !await TryLoadMenuAsync(); attempt++)
            await tasks.RealDelay(Math.Min(attempt, MaxRetryDelaySeconds));
        _isReturning = false;
        curtain.Hide();
    }

    private async Task<bool> TryLoadMenuAsync()
    {
        try
        {
            await scenes.LoadAddressableAsync(Constants.Scene.Menu, progress: curtain.ReportProgress);
            return true;
        }
        catch (Exception e)
        {
            Log.Error("The menu did not load", e);
            return false;
        }
    }
}
