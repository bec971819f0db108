namespace Korvane.Game.Core.Nickname;

/// <summary>How names look. In formats {0} is the name and {1} the player's number.</summary>
public sealed record NicknamesConfig
{
    public string DefaultNicknameKey { get; init; } = "_nicknameStranger";
    public string DefaultNicknameFemaleKey { get; init; } = "_nicknameStrangerFemale";
    public string WorldFormatString { get; init; } = "{0} ({1})";
    public string ChatFormatString { get; init; } = "{0} ({1})";
    public string AdminLabelKey { get; init; } = "_adminNicknameLabel";
    public Color AdminLabelColor { get; init; } = new(1, 0.16f, 0.16f);

    /// <summary>{0} is the colour, {1} the label and {2} the name.</summary>
    public string AdminFormatString { get; init; } = "<color=#{0}>{1}</color>\n{2}";

    /// <summary>Metres above the joint of the head, right before the camera and as far away as a name is read.</summary>
    public float MinHeight { get; init; } = 0.36f;

    public float MaxHeight { get; init; } = 0.48f;

    /// <summary>Metres from the camera.</summary>
    public float MaxDistance { get; init; } = 7.5f;

    public float FontSize { get; init; } = 12;
}
