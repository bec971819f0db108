namespace Korvane.Game.UI.ViewService;

public sealed record ViewCacheFactoryConfig
{
    /// <summary>Beyond so many, closed screens are destroyed.</summary>
    public int CacheSize { get; init; } = 12;
}
