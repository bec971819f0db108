namespace Korvane.Game.Core.Player;

public enum EPropSlot : byte
{
    RightHand = 0,
    LeftHand = 1,
}

/// <summary>
/// The owner of a player's hands. Whoever needs one takes it with a <see cref="HandHold"/> and gives it back; then what was
/// there before returns.
/// </summary>
public sealed class PlayerPropSlots : Component
{
    private readonly List<HandHold>[] _holds = [new(4), new(4)]; // by slot, the strongest last
    private readonly HandHold[] _items, _animations; // by slot

    public PlayerPropSlots()
    {
        _items = [new(this, EHandUse.Item), new(this, EHandUse.Item)];
        _animations = [new(this, EHandUse.Activity), new(this, EHandUse.Activity)];
    }

    public required IReadOnlyDictionary<EPropSlot, Transform> Slots { get; init; }

    public bool TryGetSlot(EPropSlot slot, out Transform place) =>
        Slots.TryGetValue(slot, out place!) && !place.Object.IsDestroyed;

    public void SetHandItem(EPropSlot slot, Template item)
    {
        ClearHandItem(slot);
        if (TryGetSlot(slot, out var place))
            _items[(int)slot].Take(slot, item.Spawn(place.Object));
    }

    public void ClearHandItem(EPropSlot slot)
    {
        var item = _items[(int)slot].Thing;
        _items[(int)slot].GiveBack();
        item?.Destroy();
    }

    /// <summary>An animation brings its own thing, and puts it into the hand itself.</summary>
    public void SetAnimationPropActive(EPropSlot slot, bool isActive)
    {
        if (isActive)
            _animations[(int)slot].Take(slot);
        else
            _animations[(int)slot].GiveBack();
    }

    internal void Add(EPropSlot slot, HandHold hold)
    {
        var holds = _holds[(int)slot];
        var at = holds.Count;
        while (at > 0 && holds[at - 1].Use > hold.Use)
            at--;
        holds.Insert(at, hold);
        Show(holds);
    }

    internal void Remove(EPropSlot slot, HandHold hold)
    {
        _holds[(int)slot].Remove(hold);
        Show(_holds[(int)slot]);
    }

    protected override void OnCreated()
    {
        foreach (var place in Slots.Values)
            place.Object.ReserveChildren(2);
    }

    private static void Show(List<HandHold> holds)
    {
        for (var i = 0; i < holds.Count; i++)
            holds[i].IsShown = i == holds.Count - 1;
    }
}
