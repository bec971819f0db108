namespace Korvane.Game.Meta.WrittenExam;

/// <summary>What one can be examined in. Sent over the network, hence the fixed numbers.</summary>
public enum ELicenseExamType : byte
{
    None = 0,
    Drive = 1,
    Gun = 2,
    Medic = 3,
    Army = 4,
    Police = 5,
    Gang1 = 6,
    Gang2 = 7,
    Gang3 = 8,
    Gang4 = 9,
    Gang5 = 10,
}
