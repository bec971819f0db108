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
    private readonly Dictionary<EPropSlot, Content> _content = [];

    public required IReadOnlyDictionary<EPropSlot, Transform> Slots { get; init; }

    public bool TryGetSlot(EPropSlot slot, out Transform place) =>
        Slots.TryGetValue(slot, out place!) && !place.Object.IsDestroyed;

    public void SetHandItem(EPropSlot slot, Template item) => Change(slot, content => content.Item = item);
    public void ClearHandItem(EPropSlot slot) => Change(slot, static content => content.Item = null);

    public void SetAnimationPropActive(EPropSlot slot, bool isActive) =>
        Change(slot, content => content.IsAnimationPropActive = isActive);

    private void Change(EPropSlot slot, Action<Content> change)
    {
        if (!_content.TryGetValue(slot, out var content))
            _content.Add(slot, content = new Content());
        change(content);
        content.Shown?.Destroy();
        content.Shown = content is { Item: { } item, IsAnimationPropActive: false } && TryGetSlot(slot, out var place)
            ? item.Spawn(place.Object)
            : null;
    }

    private sealed class Content
    {
        public Template? Item { get; set; }
        public GameObject? Shown { get; set; }
        public bool IsAnimationPropActive { get; set; }
    }
}
