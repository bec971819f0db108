using Quillon.Interface;

namespace Korvane.Game.UI.Design;

/// <summary>Who wants to stand at <see cref="HudPlaces.Task"/>, the most urgent first.</summary>
public enum EHudTask
{
    Jail,
    GangFight,
    Quest,
}

/// <summary>Holds what there is to do now. It is seen while nothing more urgent is there.</summary>
public sealed class HudTurn : Column
{
    private readonly EHudTask _task;

    public HudTurn(EHudTask task)
    {
        _task = task;
        this.At(HudPlaces.Task);
    }

    protected override void OnEnabled() => Settle();

    protected override void OnDisabled() => Settle();

    private void Settle()
    {
        var open = Host.Scenes.FindAll<HudTurn>().FindAll(static turn => turn.IsOn);
        foreach (var turn in open)
        {
            turn.BlocksPointer = open.TrueForAll(other => other._task >= turn._task);
            turn.Alpha = turn.BlocksPointer ? 1 : 0;
        }
    }
}
