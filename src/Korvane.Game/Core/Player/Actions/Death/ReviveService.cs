using Korvane.Game.Core.Player.Network;
using Korvane.Game.Core.Player.ScriptedAnimation;
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Timer = Korvane.Game.Infrastructure.Timer.Timer;

namespace Korvane.Game.Core.Player.Actions.Death;

/// <summary>Helps somebody up. Whatever else the helper does in between ends it.</summary>
public sealed class ReviveService(
    GameConfig<DeathConfig> config, Own<IPlayer> own, Own<INetworkReviveProvider> revival, ScriptedAnimationService animations) : IDisposable
{
    private const string AnimationId = "reanimation";

    private Timer? _timer; // null unless the player is helping

    public void StartRevive(IPlayer target)
    {
        if (target.SyncDataFromServer.IsKnocked)
            revival.Value?.ReviveAvailableRequest(target, isCanRevive =>
            {
                if (isCanRevive)
                    Help(target);
            });
    }

    public void Dispose() => Clear();

    private void Help(IPlayer target)
    {
        Clear();
        if (!animations.TryPlay(AnimationId, returnToMotionOnEnd: false, null, EPossibility.Reanimation))
            return;

        own.Value!.ActionStateMachine!.Changed += OnPlayerActionChanged;
        _timer = new Timer(config.Value.ReanimationDuration);
        _timer.Elapsed += () => OnReanimationEnded(target);
        _timer.Start();
    }

    private void OnReanimationEnded(IPlayer target)
    {
        Clear();
        if (!target.Transform.Object.IsDestroyed) // they may have left the game meanwhile
            revival.Value!.TryRevive(target);
        animations.Stop();
    }

    private void OnPlayerActionChanged(Type state) => Clear();

    private void Clear()
    {
        own.Value?.ActionStateMachine?.Changed -= OnPlayerActionChanged;
        _timer?.Stop();
        _timer = null;
    }
}
