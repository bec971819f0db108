namespace Korvane.Game.Meta.Skills;

/// <summary>Sent over the network, hence the fixed numbers.</summary>
public enum ESkillType : byte
{
    None = 0,
    Farming = 1,
    Fishing = 2,
}
