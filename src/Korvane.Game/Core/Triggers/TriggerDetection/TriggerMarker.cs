using Korvane.Game.Core.Triggers.TriggerDetection.InteractionButton.SelectionMarker;
using Quillon.Physics;

namespace Korvane.Game.Core.Triggers.TriggerDetection;

/// <summary>Something in the world that notices who comes near, or that somebody can act on.</summary>
public interface ITriggerMarker
{
    /// <summary>Tells markers apart, and is where a selected one gets its sign.</summary>
    Transform Transform { get; }

    Vector3 Position { get; }

    /// <summary>Half as high as its sign, where somebody looks who means it.</summary>
    Vector3 Middle => Position;

    /// <summary>Whoever looks at a person means the person, also before a door.</summary>
    bool IsSomebody => false;

    /// <summary>Whoever stands on its mat wants to go through, whatever else is offered beside it.</summary>
    bool IsDoor => false;

    /// <summary>Whoever stands in it means it, unless somebody is nearer than its middle.</summary>
    bool IsRing => false;

    /// <summary>Lies on the ground, where one has to look for it.</summary>
    bool IsOnGround => false;

    /// <summary>On its way past, and meant only where nothing else is.</summary>
    bool IsPassing => false;

    /// <summary>What its button says; null leaves that to its class.</summary>
    string? OfferKey => null;

    /// <summary>It can no longer be detected.</summary>
    event Action<ITriggerMarker>? Disabled;
}

/// <summary>A marker whose id comes from a table.</summary>
public interface IIdTriggerMarker
{
    string Id { get; set; }
}

/// <summary>
/// Features derive a class of their own for each kind of place, since everything goes by the exact class: who detects a
/// marker, which button it shows and what a press does.
/// </summary>
public abstract class TriggerMarker : Component, ITriggerMarker
{
    private readonly List<Action<ITriggerMarker>?> _listeners = new(4); // a plain event would be garbage whenever a second detector passes by

    public event Action<ITriggerMarker>? Disabled
    {
        add => _listeners.Add(value);
        remove => _listeners.Remove(value);
    }

    public Vector3 Position => Transform.Position;
    public Vector3 Middle => Vector3.Lerp(Position, (Sign?.Place ?? Transform).Position, 0.5f);
    public virtual bool IsSomebody => false;
    public virtual bool IsDoor => false;
    public virtual bool IsRing => false;
    public virtual bool IsPassing => false;
    public virtual string? OfferKey => null;

    /// <summary>The volume around it; on the same object.</summary>
    public Collider Collider => field ??= Object.Get<Collider>();

    private SelectionMarkerPlace? Sign => field ??= Object.Find<SelectionMarkerPlace>();

    public void SetActive(bool isActive) => Object.Active = isActive;

    protected override void OnDisabled()
    {
        foreach (var listener in _listeners.ToArray())
            listener?.Invoke(this);
    }
}
