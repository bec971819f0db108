namespace Korvane.Game.Meta.Work;

/// <summary>Sent over the network, hence the fixed numbers.</summary>
public enum EWorkType
{
    None = 0,
    Police = 1,
    Medic = 2,
    Army = 3,
    Media = 4,
    Farm = 5,
    Carry = 6,
}

/// <summary>Whether somebody is on duty, and for whom.</summary>
public readonly record struct WorkData(bool IsWorking, EWorkType WorkType);
