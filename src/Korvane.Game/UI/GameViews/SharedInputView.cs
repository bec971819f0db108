using Korvane.Game.UI.Design;
using Quillon.Interface;

namespace Korvane.Game.UI.GameViews;

/// <summary>What can be done on foot and in a vehicle alike.</summary>
public sealed class SharedInputView : BaseView
{
    public SharedInputView()
    {
        Add(BoardingButtons[0].At(Place.Bottom(96, -84)));
        Add(SpecialInteractionButtons[0].At(Place.Bottom(96, 84)));
        Add(new TouchLayer { RadialInteractionButtons[0].At(Place.Right(Pieces.Edge, 60)) });
        Add(new Button(Icons.Get(MaterialIconKind.StarFourPoints), () => DonationButtonPressed?.Invoke(), Tone.Quiet).At(Place.TopRight(190, 18)));
        DisplayBoarding(false);
        DisplaySpecialInteraction(false);
    }

    public event Action? DonationButtonPressed;

    public List<GameActionButton> BoardingButtons { get; } = [new("Shared/BoardingDriver", MaterialIconKind.CarDoor)];
    public List<GameActionButton> SpecialInteractionButtons { get; } = [new("Shared/SpecialInteraction", MaterialIconKind.AccountVoice)];
    public List<GameActionButton> RadialInteractionButtons { get; } = [new("Shared/RadialMenu", MaterialIconKind.DotsCircle)];

    public void DisplayBoarding(bool isVisible) => BoardingButtons.ForEach(button => button.Display(isVisible));

    public void DisplaySpecialInteraction(bool isVisible) => SpecialInteractionButtons.ForEach(button => button.Display(isVisible));

    public void ChangeSpecialInteractionIcon(Type triggerType)
    {
        if (TriggerTypeSprite.Find(triggerType) is { } picture)
            SpecialInteractionButtons.ForEach(button => button.Icon.Picture = picture);
    }
}
