namespace Korvane.Game.Meta.CharacterCustomization.Shared.Config;

/// <summary>How screens name and draw the places at which something is worn, in their order.</summary>
public sealed record ClothesCategoriesUIConfig
{
    public IReadOnlyDictionary<EGeometry, ClothesCategoryUIData> Categories { get; init; } = new Dictionary<EGeometry, ClothesCategoryUIData>();
}

/// <param name="Label">A text key, like the description.</param>
public sealed record ClothesCategoryUIData(string Label, string Description, MaterialIconKind Icon);
