/*
 * Waits from the start of its scope for the local player to spawn and then has the view service
 * show a fixed list of screens.
 */
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Korvane.Game.UI.Notification;
using Korvane.Game.UI.ViewService.Providers;
using Quillon.Scopes;

namespace Korvane.Game.UI.ViewService;

/// <summary>Opens what is always on the screen, as soon as there is a player.</summary>
public sealed class GameViewService(IViewService views, ILocalPlayerProvider players) : IScopeStart
{
    /// <summary>
    /// Each entry must be a provider class, not a view. Asking again for one that is loading or
    /// shown does nothing.
    /// </summary>
    private static readonly Type[] Providers =
    [
        typeof(ActionInputViewProvider), typeof(SharedInputViewProvider), typeof(EffectViewProvider), typeof(LookInputViewProvider),
        typeof(MiniMapViewProvider), typeof(VoiceInputViewProvider), typeof(NicknamesViewProvider),
        typeof(VoiceIndicatorsViewProvider), typeof(AlertViewProvider), typeof(NotificationViewProvider), typeof(PopUpViewProvider),
    ];

    public void OnScopeStart() => players.GetPlayerOnSpawned(_ => views.ShowProviders(Providers));
}
