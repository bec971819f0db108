/*
 * Runs a quest for one player at a time: IsAvailable checks the conditions, Start takes the player
 * and may set a timer, and Finish or Cancel brings the quest back to idle. Finish gives the
 * rewards on a win and raises Finished; Cancel does neither. IsStarted makes Start do nothing
 * while the quest runs and Finish do nothing while it doesn't.
 */
using System.Globalization;
using Korvane.Game.Core.Player;
using Korvane.Game.Infrastructure.Network.NetworkProviders;

namespace Korvane.Game.Core.GameplayQuests;

/// <summary>Conditions before it, perhaps a clock during it, and rewards after it. Whoever derives from it says when it is won.</summary>
public class GameplayQuest(GameplayQuestData data) : IGameplayQuest
{
    private Infrastructure.Timer.ITimer? _timer; // null while no time runs

    public event Action? Started;
    public event Action<bool>? Finished;

    public bool IsStarted { get; private set; }
    public IPlayer? Player { get; private set; }

    protected GameplayQuestData QuestData => data;

    public bool IsAvailable(IPlayer player)
    {
        // Null conditions, or none that fails, both end in true; otherwise only the first failing
        // one is reported.
        if (data.Conditions?.FirstOrDefault(condition => !condition.IsAvailable(player)) is not { } missing)
            return true;

        Notify(player, new(ENotificationType.Error, missing.NotificationLocalizationKey, isLocalized: true));
        return false;
    }

    public virtual void Start(IPlayer player)
    {
        if (IsStarted)
            return;

        Player = player;
        if (data.TimerData.HasTimer)
            StartTimer(player);
        IsStarted = true;
        Started?.Invoke();
    }

    public virtual void Finish(bool win)
    {
        if (!IsStarted)
            return;

        StopTimer();
        if (win && Player is { } winner)
        {
            Notify(winner, new(ENotificationType.Log, data.QuestCompletedNotificationKey, isLocalized: true));
            foreach (var reward in data.Rewards ?? [])
                reward.GiveReward(winner);
        }

        (Player, IsStarted) = (null, false);
        // Raised after the state is cleared, so a handler that calls Start again is not turned
        // away by IsStarted.
        Finished?.Invoke(win);
    }

    public virtual void Cancel()
    {
        StopTimer();
        (Player, IsStarted) = (null, false);
    }

    public virtual void Hide()
    {
    }

    public virtual void Show()
    {
    }

    private static void Notify(IPlayer player, NotificationData notice) => player.NetworkProviders.Get<INetworkNotificationProvider>()!.Notify(notice);

    private void StartTimer(IPlayer player)
    {
        var time = data.TimerData;
        _timer = new Infrastructure.Timer.Timer(time.TimeInterval);
        _timer.Elapsed += RunOut;
        _timer.Start();
        Notify(player, new(ENotificationType.Warning, 0, time.TimerStartNotificationKey, true,
            [time.TimeInterval.ToString(CultureInfo.InvariantCulture)], false, NotificationData.AllParametersMask));
    }

    private void RunOut()
    {
        // Player is still set here, because RunOut is unsubscribed before Finish or Cancel clears
        // it.
        Notify(Player!, new(ENotificationType.Error, data.TimerData.TimerElapsedNotificationKey, isLocalized: true));
        Finish(false);
    }

    private void StopTimer()
    {
        // With no timer these lines do nothing, so quests without a clock can come through here
        // too.
        _timer?.Elapsed -= RunOut;
        _timer?.Stop();
        _timer = null;
    }
}
