using System.Numerics;
using Korvane.Game.Core.Triggers;
using Korvane.Game.Core.Triggers.TriggerDetection.InteractionButton.SelectionMarker;
using Quillon;
using Quillon.Physics;

namespace Korvane.Content.Triggers;

/// <summary>The triggers that a server can set up for one player.</summary>
public static class LocalTriggers
{
    private const float OnFoot = 2, InVehicle = 4, Pressed = 0.8f; // metres; where a press is needed, a small ring says where

    public static IReadOnlyDictionary<ETriggerType, Template> Templates { get; } = new Dictionary<ETriggerType, Template>
    {
        [ETriggerType.Default] = new("LocalTrigger", () => Build<LocalTriggerMarker>(OnFoot)),
        [ETriggerType.VehiclePoint] = new("VehicleTrigger", () => Build<LocalTriggerMarker>(InVehicle)),
        [ETriggerType.LocalInteraction] = new("InteractionTrigger", () => Build<LocalInteractionTriggerMarker>(OnFoot, ring: Pressed)),
        // Also notices somebody far below, as under a bridge or on a slope.
        [ETriggerType.DefaultWithNoBottom] = new("DeepTrigger", () => Build<LocalTriggerMarker>(OnFoot,
            new BoxCollider { Size = new(OnFoot * 2, 40, OnFoot * 2), Center = new(0, -18, 0) })),
    };

    private static GameObject Build<TMarker>(float radius, Collider? volume = null, float? ring = null) where TMarker : LocalTriggerMarker, new()
    {
        var trigger = new GameObject(typeof(TMarker).Name) { Layer = Layers.Trigger };
        volume ??= new SphereCollider { Radius = radius, Center = new(0, radius / 2, 0) };
        volume.IsTrigger = true;
        trigger.Add(volume);
        trigger.Add<TMarker>();
        trigger.Add(SelectionMarkerPlace.Above(trigger, 2.3f));
        var look = TriggerLook.Build();
        look.Transform.LocalScale = ring is { } small ? new Vector3(small, 0.4f, small) : new Vector3(radius, 1, radius);
        trigger.Add(look);
        return trigger;
    }
}
