namespace Korvane.Game.Core.Player;

/// <summary>What somebody needs a hand for. Of several at once the last in this list gets it.</summary>
public enum EHandUse : byte
{
    /// <summary>The weapon that a player has drawn.</summary>
    Weapon,

    /// <summary>The hand has to be free, for a wheel, a wall or a gesture.</summary>
    Bare,

    /// <summary>What the server puts there for some work, such as a watering can.</summary>
    Item,

    /// <summary>What belongs to what the body does right now: a load, a rod, a phone.</summary>
    Activity,
}

/// <summary>
/// Somebody's claim on a hand, made once and used again and again. While something stronger or newer has the hand, the thing
/// is hidden, and it returns by itself.
/// </summary>
public sealed class HandHold(PlayerPropSlots slots, EHandUse use)
{
    private EPropSlot? _slot; // null while it wants no hand
    private bool _isShown;

    public EHandUse Use => use;

    /// <summary>The thing that goes with it; null for an empty hand.</summary>
    public GameObject? Thing { get; private set; }

    /// <summary>The hand is its own right now.</summary>
    public bool IsShown
    {
        get => _isShown;
        internal set
        {
            if (Thing is { IsDestroyed: false })
                Thing.Active = value;
            if (value == _isShown)
                return;

            _isShown = value;
            Changed?.Invoke();
        }
    }

    /// <summary>It got the hand, or somebody else did.</summary>
    public event Action? Changed;

    /// <param name="thing">Is moved into the hand. It stays the caller's, who destroys it after giving the hand back.</param>
    public void Take(EPropSlot slot, GameObject? thing = null)
    {
        if (_slot == slot && Thing == thing)
            return;

        GiveBack();
        if (!slots.TryGetSlot(slot, out var place))
            return;

        (_slot, Thing) = (slot, thing);
        thing?.SetParent(place.Object, keepWorldPose: false);
        slots.Add(slot, this);
    }

    public void GiveBack()
    {
        if (_slot is not { } slot)
            return;

        _slot = null;
        slots.Remove(slot, this);
        IsShown = false;
        Thing = null;
    }
}
