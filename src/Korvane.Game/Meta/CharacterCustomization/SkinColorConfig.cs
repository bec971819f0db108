namespace Korvane.Game.Meta.CharacterCustomization;

/// <summary>A tone of skin to choose from.</summary>
public sealed record SkinColorConfig
{
    public string Id { get; init; } = "";
    public Color UIColor { get; init; }

    /// <summary>Which colour of a face goes with it.</summary>
    public uint HeadMaterialIndex { get; init; }
}
