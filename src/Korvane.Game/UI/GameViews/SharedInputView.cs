/*
 * Holds the buttons that a player has on foot as well as in a seat: boarding, special interaction,
 * the ring, the menu and an optional donation button. Callers switch offers on and off with the
 * Display methods, and choose their picture and words with ChangeSpecialInteractionIcon and
 * ShowSeated. These two share the special button, so what was last found nearby is kept in a field
 * and shown again after leaving the seat. Items hands out the button lists together with a way to
 * copy a button.
 */
using Korvane.Game.Core.Vehicle;
using Korvane.Game.UI.Design;
using Korvane.Game.UI.ItemViewManagement;
using Quillon.Interface;

namespace Korvane.Game.UI.GameViews;

/// <summary>What can be done on foot and in a vehicle alike.</summary>
public sealed class SharedInputView : BaseView, IItemViewManagement
{
    /// <summary>
    /// These three looks name a class that TriggerTypeSprite.All also lists, with another caption.
    /// They go straight to Show, since Find would return the entry of All instead.
    /// </summary>
    private static readonly TriggerTypeSprite Boarding = TriggerTypeSprite.Of<VehicleTriggerMarker>(MaterialIconKind.CarDoor, "_offerBoard");
    private static readonly TriggerTypeSprite Alighting = Boarding with { CaptionKey = "_offerAlight" };
    private static readonly TriggerTypeSprite Controls = TriggerTypeSprite.Of<VehicleTriggerMarker>(MaterialIconKind.Car, "_offerControls");

    private readonly OptionalButton _donationButton = new(MaterialIconKind.StarFourPoints);
    /// <summary>
    /// Outlives the time in a seat: ShowSeated(false) brings this look back.
    /// </summary>
    private (TriggerTypeSprite Look, string? OfferKey) _near = (TriggerTypeSprite.Find(typeof(VehicleTriggerMarker)), null); // whoever gets out stands beside one

    public SharedInputView()
    {
        Add(new OfferBar { { BoardingButtons[0], -1 }, { SpecialInteractionButtons[0], 1 } });
        Add(new TouchLayer
        {
            RadialInteractionButtons[0].At(HudPlaces.Ring), new GameActionButton("UI/Menu", MaterialIconKind.Menu).At(HudPlaces.Menu),
        });
        Add(_donationButton.At(HudPlaces.KvShop));
        // Neither offer is visible until a caller displays it.
        DisplayBoarding(false);
        DisplaySpecialInteraction(false);
    }

    /// <summary>
    /// Handed on to the OptionalButton, which is visible only while it has a listener; subscribing
    /// here is what makes it appear.
    /// </summary>
    public event Action? DonationButtonPressed
    {
        add => _donationButton.Pressed += value;
        remove => _donationButton.Pressed -= value;
    }

    public List<GameActionButton> BoardingButtons { get; } = [new("Shared/BoardingDriver", MaterialIconKind.CarDoor, "_offerBoard")];
    public List<GameActionButton> SpecialInteractionButtons { get; } = [new("Shared/SpecialInteraction", MaterialIconKind.AccountVoice, "_offerPerson")];
    public List<GameActionButton> RadialInteractionButtons { get; } = [new("Shared/RadialMenu", MaterialIconKind.DotsCircle)];

    /// <summary>
    /// Built at the first read and then kept, so every reader gets the same list.
    /// </summary>
    public IReadOnlyList<ViewItemData> Items => field ??=
    [
        new ViewItemData<GameActionButton>("boarding", BoardingButtons, static button => button.CreateCopy()),
        new ViewItemData<GameActionButton>("special", SpecialInteractionButtons, static button => button.CreateCopy()),
        new ViewItemData<GameActionButton>("ring", RadialInteractionButtons, static button => button.CreateCopy()),
    ];

    public void DisplayBoarding(bool isVisible) => BoardingButtons.Display(isVisible);

    public void DisplaySpecialInteraction(bool isVisible) => SpecialInteractionButtons.Display(isVisible);

    public void ChangeSpecialInteractionIcon(Type triggerType, string? offerKey = null)
    {
        _near = (TriggerTypeSprite.Find(triggerType), offerKey);
        ShowNear();
    }

    /// <summary>From a seat the same keys do something else.</summary>
    public void ShowSeated(bool isSeated)
    {
        BoardingButtons.Show(isSeated ? Alighting : Boarding);
        if (isSeated)
            SpecialInteractionButtons.Show(Controls);
        else
            ShowNear();
    }

    private void ShowNear() => SpecialInteractionButtons.Show(_near.Look, _near.OfferKey);
}
