using Korvane.Game.API;
using Korvane.Game.Infrastructure.Bootstrap;
using Quillon.Assets;

namespace Korvane.Game.Infrastructure.Scope.Configs;

/// <summary>What the start-up has to know before any content has arrived.</summary>
public sealed record ProjectScopeConfig
{
    public AssetReference LocalizationConfigRef { get; init; }
    public AssetReference ConfigsContainerRef { get; init; }
    public AssetReference CustomNetworkManagerRef { get; init; }
    public ProjectConfig Project { get; init; } = new();
    public ServiceAddresses Services { get; init; } = new();
}
