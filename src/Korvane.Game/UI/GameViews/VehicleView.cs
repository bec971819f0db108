using Korvane.Game.UI.Design;
using Quillon.Interface;

namespace Korvane.Game.UI.GameViews;

/// <summary>The driver's panel.</summary>
public sealed class VehicleView : BaseView
{
    public VehicleView()
    {
        Add(Interaction[0].At(Place.Bottom(96)));
        DisplayInteractionButton(false);
    }

    public List<GameActionButton> Interaction { get; } = [new("keyboard/e", MaterialIconKind.GestureTap)];

    public void DisplayInteractionButton(bool isActive) => Interaction.ForEach(button => button.Display(isActive));

    public void ChangeInteractionIcon(Type triggerType)
    {
        if (TriggerTypeSprite.Find(triggerType) is { } picture)
            Interaction.ForEach(button => button.Icon.Picture = picture);
    }
}
