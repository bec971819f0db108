namespace Korvane.Game.Meta.CharacterCustomization.Shared.Config;

/// <summary>A tone of skin to choose from.</summary>
public sealed record SkinColorConfig
{
    public string Id { get; init; } = "";
    public Color UIColor { get; init; }

    /// <summary>Which colour of a face goes with it.</summary>
    public uint HeadMaterialIndex { get; init; }
}

public sealed record SkinColorsContainer
{
    /// <summary>In the order of the screens.</summary>
    public IReadOnlyList<SkinColorConfig> SkinColors { get; init; } = [];

    /// <summary>Null for an id that none has.</summary>
    public SkinColorConfig? Find(string? id) => SkinColors.FirstOrDefault(skin => skin.Id == id);
}
