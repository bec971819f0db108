using Korvane.Game.Core.Player;

namespace Korvane.Game.Core.RadialMenu;

/// <summary>Says whether a button is on the ring. Asked each time the ring comes up; services come through Construct.</summary>
public interface IRadialMenuButtonVisibleHandler
{
    bool IsVisible(IPlayer player);
}

/// <summary>The same, for a ring about something.</summary>
public interface IRadialMenuButtonVisibleHandler<in T> : IRadialMenuButtonVisibleHandler
{
    bool IsVisible(IPlayer player, T payload);

    bool IRadialMenuButtonVisibleHandler.IsVisible(IPlayer player) => false;
}

/// <summary>Makes buttons of what is there just now. Their ids are places in that list.</summary>
public interface IRadialMenuButtonCreationHandler
{
    ButtonViewData[] Create();
}

public interface IRadialMenuButtonCreationHandler<in T> : IRadialMenuButtonCreationHandler
{
    ButtonViewData[] Create(T payload);

    ButtonViewData[] IRadialMenuButtonCreationHandler.Create() => [];
}
