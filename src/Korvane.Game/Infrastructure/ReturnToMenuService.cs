using Korvane.Game.Infrastructure.Curtain;
using Quillon;

namespace Korvane.Game.Infrastructure;

/// <summary>Every lost connection, kick and failed spawn ends here.</summary>
public sealed class ReturnToMenuService(ICurtainService curtain, ISceneLoader scenes)
{
    private bool _isReturning;

    public void Return()
    {
        if (_isReturning)
            return;

        _isReturning = true;
        curtain.Show();
        ReturnAsync().Forget();
    }

    private async Task ReturnAsync()
    {
        try
        {
            await scenes.LoadAddressableAsync("Menu", progress: curtain.ReportProgress);
        }
        finally
        {
            _isReturning = false;
            curtain.Hide();
        }
    }
}
