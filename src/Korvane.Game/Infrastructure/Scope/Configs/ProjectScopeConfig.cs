using Korvane.Game.API;
using Quillon.Assets;

namespace Korvane.Game.Infrastructure.Scope.Configs;

/// <summary>Where the content of the start-up is found.</summary>
public sealed record ProjectScopeConfig
{
    public AssetReference LocalizationConfigRef { get; init; }
    public AssetReference ConfigsContainerRef { get; init; }
    public AssetReference CustomNetworkManagerRef { get; init; }
    public ServiceAddresses Services { get; init; } = new();
}
