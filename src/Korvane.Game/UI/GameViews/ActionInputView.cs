/*
 * Holds the touch buttons of a player on foot and changes their look and visibility. Each kind of
 * button lives in a list that starts with one, which the constructor puts in its place; Items
 * offers those lists, with a way to copy a button, to whatever arranges them. The display and icon
 * methods work on whole lists, so that copies follow the first button. Interaction and aiming
 * start hidden until somebody turns them on.
 */
using Korvane.Game.UI.Design;
using Korvane.Game.UI.ItemViewManagement;
using Quillon.Interface;

namespace Korvane.Game.UI.GameViews;

public enum EActionSpriteType
{
    None = 0,
    Fist = 1,
    Bullet = 2,
}

/// <summary>What somebody on foot can do. Each button is a list, since the player may put copies of it elsewhere.</summary>
public sealed class ActionInputView : BaseView, IItemViewManagement
{
    public ActionInputView()
    {
        // The lists are filled by their initializers, which run before this body, so the first
        // button of each is there to be placed.
        Add(new TouchLayer
        {
            TouchLayer.Stick(),
            ReloadButtons[0].At(HudPlaces.Reload), AimButtons[0].At(HudPlaces.Aim),
            ActionButtons[0].At(HudPlaces.Action), JumpButtons[0].At(HudPlaces.Jump),
        });
        // The interaction button sits apart from the touch layer, in the bar for offers.
        Add(new OfferBar { { InteractionButtons[0], 0 } });
        DisplayInteraction(false);
        DisplayAim(false);
    }

    public List<GameActionButton> ActionButtons { get; } = [new("Player/Action", MaterialIconKind.HandBackRight)];
    public List<GameActionButton> InteractionButtons { get; } = [new("Player/Interaction", MaterialIconKind.GestureTap, "_offerUse")];
    public List<GameActionButton> AimButtons { get; } = [new("Player/Aim", MaterialIconKind.Crosshairs)];
    public List<GameActionButton> ReloadButtons { get; } = [new("Player/Reload", MaterialIconKind.Reload)];
    public List<GameActionButton> JumpButtons { get; } = [new("Player/Jump", MaterialIconKind.ArrowUpBold)];

    /// <summary>
    /// Made at the first read and kept, so later reads give the same entries. The texts such as
    /// "aim" name the kinds and must differ from each other.
    /// </summary>
    public IReadOnlyList<ViewItemData> Items => field ??=
    [
        new ViewItemData<GameActionButton>("action", ActionButtons, static button => button.CreateCopy()),
        new ViewItemData<GameActionButton>("interaction", InteractionButtons, static button => button.CreateCopy()),
        new ViewItemData<GameActionButton>("aim", AimButtons, static button => button.CreateCopy()),
        new ViewItemData<GameActionButton>("reload", ReloadButtons, static button => button.CreateCopy()),
        new ViewItemData<GameActionButton>("jump", JumpButtons, static button => button.CreateCopy()),
    ];

    public void DisplayInteraction(bool isVisible) => InteractionButtons.Display(isVisible);

    public void ChangeInteractionIcon(Type triggerType, string? offerKey = null) => InteractionButtons.Show(TriggerTypeSprite.Find(triggerType), offerKey);

    public void ChangeActionIcon(EActionSpriteType actionType)
    {
        // Only Bullet has a picture of its own; None and Fist both give the hand, which is also
        // what the button starts with.
        var picture = Icons.Get(actionType == EActionSpriteType.Bullet ? MaterialIconKind.Bullet : MaterialIconKind.HandBackRight);
        // Changes the buttons present now. A copy made afterwards isn't reached until the next
        // call.
        ActionButtons.ForEach(button => button.Icon.Picture = picture);
    }

    /// <summary>Aiming and reloading come and go together.</summary>
    public void DisplayAim(bool isVisible)
    {
        // Both lists get the same value, so a reload button is never shown by this view without
        // the aim button's kind.
        AimButtons.Display(isVisible);
        ReloadButtons.Display(isVisible);
    }
}
