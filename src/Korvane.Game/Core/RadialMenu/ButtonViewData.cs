using Korvane.Game.Core.RadialMenu.ButtonHandlers;

namespace Korvane.Game.Core.RadialMenu;

/// <summary>One thing to do in a ring. It does its <see cref="Action"/>, or leads to another ring.</summary>
public sealed record ButtonViewData(MaterialIconKind Sprite, string LocalizationKey)
{
    /// <summary>Off for a name, which is shown as it is.</summary>
    public bool UseLocalization { get; init; } = true;

    public Action? Action { get; init; }
    public BaseRadialMenuButtonsHandler? SubMenu { get; init; }

    /// <summary>For something that can be done again at once, such as a switch.</summary>
    public bool KeepsOpen { get; init; }

    /// <summary>Off: it is seen, but can't be pressed now.</summary>
    public bool IsInteractable { get; init; } = true;
}
