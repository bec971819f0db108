using Timer = Korvane.Game.Infrastructure.Timer.Timer;

namespace Korvane.Game.Meta.Fraction.Army;

/// <summary>A section that somebody has cut through, as servers keep it: after a while it is noticed, and later mended.</summary>
public sealed class BrokenArmyWall
{
    private readonly Timer _notification, _repair;

    public BrokenArmyWall(int index, uint notificationSeconds, uint repairSeconds)
    {
        (Index, _notification, _repair) = (index, new Timer(notificationSeconds), new Timer(repairSeconds));
        _notification.Elapsed += () => NotificationRemaining?.Invoke(this);
        _repair.Elapsed += () => RepairRemaining?.Invoke(this);
        _notification.Start();
        _repair.Start();
    }

    public event Action<BrokenArmyWall>? NotificationRemaining;
    public event Action<BrokenArmyWall>? RepairRemaining;

    public int Index { get; }

    public void StopTrack()
    {
        _notification.Stop();
        _repair.Stop();
    }
}
