namespace Korvane.Game.UI.ItemViewManagement;

public enum EViewMap
{
    Player = 0,
    Vehicle = 1,
}

/// <summary>What a player can rearrange on the HUD.</summary>
public sealed record ItemViewManagementConfig
{
    public CreatorConfig[] Creators { get; init; } = [];

    /// <summary>Width and height stay between these, in canvas units.</summary>
    public Vector2 Bounds { get; init; } = new(30, 420);

    /// <summary>Canvas units by which a step makes an element higher. Its width keeps the proportion.</summary>
    public float ResizeStep { get; init; } = 8;

    /// <summary>The same for two fingers, for each pixel by which they part.</summary>
    public float PinchSpeed { get; init; } = 0.3f;
}

/// <param name="Default">Where it stands when nobody has moved it.</param>
/// <param name="Map">On foot or at the wheel; null for both.</param>
/// <param name="IsForTouch">Only fingers need it, so only they see it.</param>
public sealed record CreatorConfig(ItemData Default, MaterialIconKind Sprite, EViewMap? Map = null, bool IsForTouch = false);
