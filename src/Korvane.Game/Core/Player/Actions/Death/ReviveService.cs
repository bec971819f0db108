using Korvane.Game.Core.Player.Network;
using Korvane.Game.Core.Player.ScriptedAnimation;
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Timer = Korvane.Game.Infrastructure.Timer.Timer;

namespace Korvane.Game.Core.Player.Actions.Death;

/// <summary>Helps somebody up. Whatever else the helper does in between ends it.</summary>
public sealed class ReviveService : IDisposable
{
    private const string AnimationId = "reanimation";

    private readonly ScriptedAnimationService _animations;
    private readonly GameConfig<DeathConfig> _config;
    private IPlayer? _player; // null until the spawn, like the provider
    private INetworkReviveProvider? _provider;
    private Timer? _timer; // null unless the player is helping

    public ReviveService(GameConfig<DeathConfig> config, ILocalPlayerProvider players, ScriptedAnimationService animations)
    {
        (_animations, _config) = (animations, config);
        players.GetPlayerOnSpawned(player =>
            (_player, _provider) = (player, player.NetworkProviders.Get<INetworkReviveProvider>()));
    }

    public void StartRevive(IPlayer target)
    {
        if (target.SyncDataFromServer.IsKnocked)
            _provider?.ReviveAvailableRequest(target, isCanRevive =>
            {
                if (isCanRevive)
                    Help(target);
            });
    }

    public void Dispose() => Clear();

    private void Help(IPlayer target)
    {
        Clear();
        if (!_animations.TryPlay(AnimationId, returnToMotionOnEnd: false, null, EPossibility.Reanimation))
            return;

        _player!.ActionStateMachine!.Changed += OnPlayerActionChanged;
        _timer = new Timer(_config.Value.ReanimationDuration);
        _timer.Elapsed += () => OnReanimationEnded(target);
        _timer.Start();
    }

    private void OnReanimationEnded(IPlayer target)
    {
        Clear();
        if (!target.Transform.Object.IsDestroyed) // they may have left the game meanwhile
            _provider!.TryRevive(target);
        _animations.Stop();
    }

    private void OnPlayerActionChanged(Type state) => Clear();

    private void Clear()
    {
        _player?.ActionStateMachine?.Changed -= OnPlayerActionChanged;
        _timer?.Stop();
        _timer = null;
    }
}
