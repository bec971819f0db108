using Quillon.Network;

namespace Korvane.Game.Meta.Fraction.Army;

/// <summary>The sections of the garrison's wall that are not whole. Those without an entry are.</summary>
public sealed partial class NetworkArmyWall : NetworkComponent
{
    public readonly SyncList<ArmyWallData> WallsData = new();

    private ArmyWalls? _armyWalls; // null where nobody looks on

    public EArmyWallState StateOf(int section)
    {
        for (var i = 0; i < WallsData.Count; i++)
        {
            if (WallsData[i].Index == section)
                return WallsData[i].State;
        }

        return EArmyWallState.Solid;
    }

    protected override void OnStartClient()
    {
        _armyWalls = Object.FindInChildren<ArmyWalls>();
        if (_armyWalls is null)
            return;

        for (var i = 0; i < _armyWalls.Walls.Count; i++)
        {
            _armyWalls.Walls[i].Initialize(i);
            _armyWalls.Walls[i].ChangeState(StateOf(i));
        }

        WallsData.Updated += ShowAll;
    }

    protected override void OnStopClient() => WallsData.Updated -= ShowAll;

    /// <summary>Entries about sections that this client doesn't have mean nothing here.</summary>
    private void ShowAll()
    {
        foreach (var wall in _armyWalls!.Walls)
        {
            if (wall.State != StateOf(wall.Index))
                wall.ChangeState(StateOf(wall.Index));
        }
    }
}
