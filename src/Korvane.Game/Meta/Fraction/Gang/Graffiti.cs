/*
 * Switches the drawings on a wall so that the owner's is active; Initialize sets the start, and
 * ChangeOwnerVisual swaps two.
 */
namespace Korvane.Game.Meta.Fraction.Gang;

/// <summary>One drawing for each gang, of which the owner's is seen.</summary>
public sealed class Graffiti(IReadOnlyDictionary<EFraction, GameObject> visuals) : Component
{
    public void Initialize(EFraction owner)
    {
        // All go off first, whatever state they were in.
        foreach (var drawing in visuals.Values)
            drawing.Active = false;
        ToggleVisual(owner, true);
    }

    public void ChangeOwnerVisual(EFraction old, EFraction owner)
    {
        ToggleVisual(old, false);
        ToggleVisual(owner, true);
    }

    private void ToggleVisual(EFraction code, bool isActive)
    {
        // An owner without a drawing, such as None, leaves the wall bare.
        if (visuals.TryGetValue(code, out var drawing))
            drawing.Active = isActive;
    }
}
