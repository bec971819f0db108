using Korvane.Game.Core.Triggers.TriggerDetection;
using Quillon.Physics;

namespace Korvane.Game.Core.Triggers.TriggerZones;

/// <summary>A volume with a meaning, such as a safe zone or a bed.</summary>
public interface ITriggerZone
{
    uint Id { get; }
    GameObject Object { get; }

    void Initialize(uint id, string name);
    void SetPositionAndRotation(Vector3 position, Quaternion rotation);
    void SetTriggerSize(Vector3 size);
}

/// <inheritdoc cref="ITriggerZone"/>
public class TriggerZone : TriggerMarker, ITriggerZone
{
    public uint Id { get; private set; }

    public virtual void Initialize(uint id, string name) => (Id, Object.Name) = (id, name);

    public void SetPositionAndRotation(Vector3 position, Quaternion rotation) => Transform.SetPose(position, rotation);

    /// <summary>A box gets the size itself, everything else grows with its object.</summary>
    public virtual void SetTriggerSize(Vector3 size)
    {
        if (Collider is BoxCollider box)
            box.Size = size;
        else
            Transform.LocalScale = size;
        Collider.Rebuild();
    }
}

/// <summary>Somewhere to lie down.</summary>
public sealed class FurnitureTriggerZone : TriggerZone
{
    /// <summary>Where somebody stands before.</summary>
    public required Transform StayPoint { get; init; }

    public required Transform LiePoint { get; init; }
    public required Collider FurnitureCollider { get; init; }

    /// <summary>The local player lies there, so the button leads up again.</summary>
    public bool IsTaken { private get; set; }

    public override string? OfferKey => IsTaken ? "_offerGetUp" : null;
}

/// <summary>Water with fish in it. Several of them may belong to one fishing ground.</summary>
public interface IFishingTriggerZone : ITriggerZone
{
    uint ZoneId { get; }

    /// <summary>The local player has a line in the water here, so the button takes it out again.</summary>
    bool IsCast { set; }

    void Initialize(uint zoneId, uint id, string name);
}

/// <inheritdoc cref="IFishingTriggerZone"/>
public sealed class FishingTriggerZone : TriggerZone, IFishingTriggerZone
{
    public uint ZoneId { get; private set; }
    public bool IsCast { private get; set; }
    public override string? OfferKey => IsCast ? "_offerReelIn" : null;

    public void Initialize(uint zoneId, uint id, string name)
    {
        ZoneId = zoneId;
        Initialize(id, name);
    }

    /// <summary>It grows with its object, whatever its shape.</summary>
    public override void SetTriggerSize(Vector3 size)
    {
        Transform.LocalScale = size;
        Collider.Rebuild();
    }
}
