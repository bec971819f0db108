namespace Korvane.Game.Core.Weapon.System;

/// <summary>What bullets can meet.</summary>
public sealed record RaycastConfig
{
    /// <summary>Metres, for weapons that name no range of their own.</summary>
    public float FireMaxDistance { get; init; } = 500;

    /// <summary>People are met by their hit boxes, not by the capsules that they walk with.</summary>
    public LayerMask FireMask { get; init; } = LayerMask.Of(
        Layers.Default, Layers.Map, Layers.Props, Layers.SmallProps, Layers.Blockable, Layers.Doors, Layers.Vehicles, Layers.HitBox, Layers.Plants);
}
