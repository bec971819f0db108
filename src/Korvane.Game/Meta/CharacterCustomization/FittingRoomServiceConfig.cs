using Quillon.Assets;

namespace Korvane.Game.Meta.CharacterCustomization;

public sealed record FittingRoomServiceConfig
{
    /// <summary>Somebody to dress, cameras and light.</summary>
    public AssetReference FittingRoomReference { get; init; }
}
