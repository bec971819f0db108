using Quillon.Assets;

namespace Korvane.Game.Infrastructure.ConfigService;

/// <summary>Which configuration assets belong to which scope. Each stands in one list only.</summary>
public sealed record ConfigsContainer
{
    public IReadOnlyList<AssetReference> ProjectScopeConfigsRefs { get; init; } = [];
    public IReadOnlyList<AssetReference> MenuScopeConfigsRefs { get; init; } = [];
    public IReadOnlyList<AssetReference> GameScopeConfigsRefs { get; init; } = [];
}
