using Quillon.Assets;

namespace Korvane.Game.Infrastructure.Audio;

public sealed record AudioConfig
{
    /// <summary>Loaded in this order, so what the menu needs comes first.</summary>
    public AssetReference[] Banks { get; init; } = [];
}
