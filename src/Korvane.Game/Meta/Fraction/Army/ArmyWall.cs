using Korvane.Game.Core.Triggers.TriggerDetection;

namespace Korvane.Game.Meta.Fraction.Army;

/// <summary>One section of the garrison's wall, of whose three looks one is seen.</summary>
public sealed class ArmyWall(GameObject solid, GameObject breakable, GameObject broken, GameObject touch) : Component
{
    public int Index { get; private set; }
    public EArmyWallState State { get; private set; }

    public void Initialize(int index) => Index = index;

    public void ChangeState(EArmyWallState state)
    {
        State = state;
        (solid.Active, breakable.Active, broken.Active) = (state == EArmyWallState.Solid, state == EArmyWallState.Breakable, state == EArmyWallState.Broken);
        touch.Active = state != EArmyWallState.Solid; // nothing can be done with it
    }
}

/// <summary>All sections, by their index.</summary>
public sealed class ArmyWalls(ArmyWall[] walls) : Component
{
    public IReadOnlyList<ArmyWall> Walls => walls;
}

/// <summary>Where somebody stands who cuts or mends a section.</summary>
public sealed class ArmyWallTriggerMarker : TriggerMarker
{
    public ArmyWall Wall => field ??= Object.FindInParent<ArmyWall>()!;

    public override string OfferKey => Wall.State == EArmyWallState.Broken ? "_offerMendWall" : "_offerCutWall";
}
