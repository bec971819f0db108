/*
 * Hands the map's targets to the navigator screen and turns a chosen point into a path on the map.
 * The places are gathered once on entering, and a choice comes back through PathCreating.
 */
using Korvane.Game.Core.Player;
using Korvane.Game.UI.Map;
using Korvane.Game.UI.Menu.Settings.Views.Other;
using Korvane.Game.UI.Phone.ScreenView.Navigator;

namespace Korvane.Game.Meta.Phone.States;

/// <summary>Finds places and leads there.</summary>
public sealed class NavigationState(BasePhoneStateContainer container, MapSystem mapSystem, IPlayer player, IOtherSettingsService? settings)
    : BasePhoneState<NavigatorView>(container)
{
    public override void Enter()
    {
        base.Enter();
        ShowReturnButton(Return);
        ScreenView.PathCreating += OnPathCreating;
        // Without a settings service the answer is false.
        ScreenView.StartsWithNearest = settings?.GetValue(EOtherSettingsToggleType.MarkersOrder) ?? false;
        // A list made now: targets the map gains later show up at the next entry.
        ScreenView.Initialize(player.Position, [.. mapSystem.Targets.Where(static target => target.UseInPhone)], Container.LocalizationController);
    }

    public override void Exit()
    {
        base.Exit();
        HideReturnButton();
        ScreenView.PathCreating -= OnPathCreating;
        ScreenView.Dispose();
    }

    private void Return()
    {
        if (!ScreenView.TryClosePoints())
            OnReturnPerformed();
    }

    private void OnPathCreating(Vector3 position) => mapSystem.AddChosenPath(position);
}
