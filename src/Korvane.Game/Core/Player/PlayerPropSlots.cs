using Quillon;

namespace Korvane.Game.Core.Player;

public enum EPropSlot : byte
{
    RightHand = 0,
    LeftHand = 1,
}

/// <summary>What is in a player's hands. What an animation brings along hides what the player holds.</summary>
public sealed class PlayerPropSlots : Component
{
    private readonly Content[] _content = new Content[2]; // by slot

    public required IReadOnlyDictionary<EPropSlot, Transform> Slots { get; init; }

    public bool TryGetSlot(EPropSlot slot, out Transform place) =>
        Slots.TryGetValue(slot, out place!) && !place.Object.IsDestroyed;

    public void SetHandItem(EPropSlot slot, Template item) => Change(slot, item, _content[(int)slot].IsAnimationPropActive);

    public void ClearHandItem(EPropSlot slot) => Change(slot, null, _content[(int)slot].IsAnimationPropActive);

    public void SetAnimationPropActive(EPropSlot slot, bool isActive) => Change(slot, _content[(int)slot].Item, isActive);

    protected override void OnCreated()
    {
        foreach (var place in Slots.Values)
            place.Object.ReserveChildren(1);
    }

    private void Change(EPropSlot slot, Template? item, bool isAnimationPropActive)
    {
        _content[(int)slot].Shown?.Destroy();
        var shown = !isAnimationPropActive && TryGetSlot(slot, out var place) ? item?.Spawn(place.Object) : null;
        _content[(int)slot] = new(item, isAnimationPropActive, shown);
    }

    private readonly record struct Content(Template? Item, bool IsAnimationPropActive, GameObject? Shown);
}
