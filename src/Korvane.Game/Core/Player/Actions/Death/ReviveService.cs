/*
 * Times the help that the local player gives to somebody who is knocked out. StartRevive asks the
 * server, and a yes leads to Help, which starts a timer and listens for changes of action. The
 * timer's end sends TryRevive; a change of action or a patient who is gone or up ends it without
 * that. Each of these ways goes through Clear, so timer, patient and subscription end together.
 */
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Core.Player.ScriptedAnimation;
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.UI.Notification;
using Timer = Korvane.Game.Infrastructure.Timer.Timer;

namespace Korvane.Game.Core.Player.Actions.Death;

/// <summary>Helps somebody up. Whatever else the helper does in between ends it, and so does a patient who leaves or gets up before.</summary>
public sealed class ReviveService(
    GameConfig<DeathConfig> config, Own<IPlayer> own, Own<INetworkReviveProvider> revival, ScriptedAnimationService animations,
    INotificationService notices) : IUpdate, IDisposable
{
    private const string AnimationId = "reanimation";

    private Timer? _timer; // null unless the player is helping
    private IPlayer? _patient; // like the timer

    public void StartRevive(IPlayer target)
    {
        if (target != _patient && target.SyncDataFromServer.IsKnocked) // or an impatient helper would begin anew each time
            revival.Value?.ReviveAvailableRequest(target, isCanRevive =>
            {
                if (isCanRevive)
                    Help(target);
            });
    }

    public void Update(float delta)
    {
        if (_patient is null or { Transform.Object.IsDestroyed: false, SyncDataFromServer.IsKnocked: true })
            return;

        // Read before Clear, which sets _patient to null.
        var hasLeft = _patient.Transform.Object.IsDestroyed;
        Clear();
        animations.Stop();
        Tell(hasLeft ? "_patientLeft" : "_patientUp");
    }

    public void Dispose() => Clear();

    private void Help(IPlayer target)
    {
        // Ends any help still running, so that an old timer can't revive its patient too. The
        // subscription comes only after TryPlay, or entering the animation could itself count as a
        // change of action and end the help.
        Clear();
        if (own.Value!.SyncClientData.IsSwimming)
            Tell("_patientAfloat"); // nobody kneels there
        else if (!animations.TryPlay(AnimationId, returnToMotionOnEnd: false, null, EPossibility.Reanimation))
            return;

        _patient = target;
        own.Value.ActionStateMachine!.Changed += OnPlayerActionChanged;
        _timer = new Timer(config.Value.ReanimationDuration);
        _timer.Elapsed += () => OnReanimationEnded(target);
        _timer.Start();
    }

    private void Tell(string key) => notices.AddNotification(new NotificationData(ENotificationType.Log, key, isLocalized: true));

    /// <summary>
    /// The target comes as an argument because Clear has forgotten _patient by the time the command
    /// is sent.
    /// </summary>
    private void OnReanimationEnded(IPlayer target)
    {
        Clear();
        revival.Value!.TryRevive(target);
        animations.Stop();
    }

    /// <summary>
    /// The animation isn't stopped here, since the player has already gone over to another action.
    /// </summary>
    private void OnPlayerActionChanged(Type state) => Clear();

    private void Clear()
    {
        own.Value?.ActionStateMachine?.Changed -= OnPlayerActionChanged;
        _timer?.Stop();
        (_timer, _patient) = (null, null);
    }
}
