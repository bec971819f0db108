/*
 * Borrows an animation's prop from AnimationProps for the time between Begin and End. Begin claims
 * the slot even when the prop isn't loaded yet, and ShowWhenLoadedAsync adds it later. A second
 * Begin without an End between them is ignored.
 */
namespace Korvane.Game.Core.Player.ScriptedAnimation;

/// <summary>Puts a thing into the hand. What the player holds otherwise is hidden meanwhile.</summary>
internal sealed class AnimationPropHandler(PlayerPropSlots slots, AnimationProps props)
{
    private AnimationPropBinding? _binding; // null between two animations
    private GameObject? _instance;

    public void Begin(AnimationPropBinding binding)
    {
        if (_binding is not null || !slots.TryGetSlot(binding.Slot, out var place))
            return;

        _binding = binding;
        slots.SetAnimationPropActive(binding.Slot, true);
        _instance = props.Lend(binding.Prop, place.Object);
        if (_instance is null)
            ShowWhenLoadedAsync(binding).Forget();
    }

    public void End()
    {
        if (_binding is not { } binding)
            return;

        // The prop goes back even if the slots are already destroyed; only freeing the hand needs
        // them.
        if (_instance is not null)
            props.TakeBack(binding.Prop, _instance);
        (_binding, _instance) = (null, null);
        if (!slots.IsDestroyed)
            slots.SetAnimationPropActive(binding.Slot, false);
    }

    private async Task ShowWhenLoadedAsync(AnimationPropBinding binding)
    {
        await props.LoadAsync(binding.Prop);
        // Bindings compare by value, so after End and a Begin with the same one two loads can get
        // here. The check of _instance lets only the first lend.
        if (_binding == binding && _instance is null && slots.TryGetSlot(binding.Slot, out var place))
            _instance = props.Lend(binding.Prop, place.Object);
    }
}
