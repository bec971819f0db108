/*
 * Keeps the person on the stage dressed like the outfit being tried on. A change only marks the
 * look as stale, and the next Update dresses the person once, however many changes came before it.
 * Turning skips this and goes straight to the person.
 */
using Korvane.Content.Menu;
using Korvane.Content.People;
using Korvane.Game.Meta.CharacterCustomization;
using Quillon;
using static Korvane.Game.Meta.CharacterCustomization.CustomizationBehaviour;

namespace Korvane.Content.CharacterCustomization;

/// <summary>Shows what the person before the mirror wears.</summary>
internal sealed class PreviewPerson(StagePerson person, CreatePlayerOutfitBehaviour outfit) : Component, IUpdate
{
    private bool _isStale = true; // a new look comes in many changes

    public static PersonLook LookOf(CreatePlayerOutfitBehaviour outfit) =>
        PersonLooks.Of(outfit.Gender == EGender.Female, outfit.VisibleOutfits, outfit.SkinColorId);

    public void Update(float delta)
    {
        if (_isStale)
            person.Wear(LookOf(outfit));
        _isStale = false;
    }

    protected override void OnCreated()
    {
        outfit.Changed += Refresh;
        outfit.Rotated += person.Turn;
    }

    /// <summary>
    /// Undoes both subscriptions, or the outfit would go on calling a destroyed component.
    /// </summary>
    protected override void OnDestroyed()
    {
        outfit.Changed -= Refresh;
        outfit.Rotated -= person.Turn;
    }

    private void Refresh() => _isStale = true;
}
