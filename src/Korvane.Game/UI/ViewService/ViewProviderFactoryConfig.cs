namespace Korvane.Game.UI.ViewService;

/// <summary>All screens of one scope, by the class of their provider.</summary>
public sealed record ViewProviderFactoryConfig
{
    public IReadOnlyDictionary<Type, ViewProviderConfig> Configs { get; init; } = new Dictionary<Type, ViewProviderConfig>();

    public ViewProviderConfig GetConfig(Type providerType) => Configs.TryGetValue(providerType, out var config)
        ? config
        : throw new KeyNotFoundException($"{providerType.Name} has no line in the Screens of its feature's content, or that content has none in its list");
}
