using Korvane.Game.Infrastructure.Extensions;

namespace Korvane.Game.Core.Player.ScriptedAnimation;

/// <summary>
/// The name of what the player does, as everybody else reads it. They hear only of changes, and of the last one in each tick of
/// the world. So whoever does the same again tells them nothing for a moment first.
/// </summary>
internal sealed class SharedName(Action<string> share)
{
    private const double Pause = 0.15; // seconds: more than two ticks of the world

    private string _last = "";
    private bool _isShared;
    private double _endedAt;
    private CancellationTokenSource? _waiting;

    public void Begin(string name)
    {
        End();
        var pause = name == _last ? _endedAt + Pause - Host.Current.Time.RealTime : 0;
        if (pause > 0)
            ShareAfterAsync(pause, _waiting = new CancellationTokenSource()).Forget();
        else
            Share(name);
    }

    public void End()
    {
        _waiting = _waiting.CancelToNull();
        if (!_isShared)
            return;

        (_isShared, _endedAt) = (false, Host.Current.Time.RealTime);
        share("");
    }

    private async Task ShareAfterAsync(double seconds, CancellationTokenSource run)
    {
        if (await Host.Current.Tasks.RealDelay(seconds, run.Token).Quietly())
            Share(_last);
    }

    private void Share(string name)
    {
        (_last, _isShared) = (name, true);
        share(name);
    }
}
