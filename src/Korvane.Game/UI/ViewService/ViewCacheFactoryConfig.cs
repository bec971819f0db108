namespace Korvane.Game.UI.ViewService;

public sealed record ViewCacheFactoryConfig
{
    /// <summary>Beyond so many, closed screens are destroyed. On foot the HUD alone has some 15.</summary>
    public int CacheSize { get; init; } = 30;
}
