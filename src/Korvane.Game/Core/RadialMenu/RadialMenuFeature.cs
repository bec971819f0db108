/*
 * Registers the handlers of the rings and the services that show and run them.
 * RadialMenuHandlerContainer collects the handlers, and through it RadialMenuService passes
 * clicks, openings and closings to them.
 */
using Autofac;
using Korvane.Game.Core.RadialMenu.ButtonHandlers;
using Korvane.Game.Core.Vehicle.RadialMenu;
using Korvane.Game.Infrastructure.Scope;
using Korvane.Game.UI.Notification;
using Korvane.Game.UI.RadialMenu;
using Quillon.Scopes;

namespace Korvane.Game.Core.RadialMenu;

/// <summary>The rings of things to do.</summary>
public sealed class RadialMenuFeature : Feature
{
    /// <summary>
    /// A ring whose handler is missing here can still be shown if the configuration has it, but its
    /// clicks go nowhere, since the container finds nobody for it.
    /// </summary>
    private static readonly Type[] Handlers =
    [
        typeof(DefaultRadialMenuButtonsHandler), typeof(SubAnimationRadialMenuButtonsHandler), typeof(SubDocsRadialMenuButtonsHandler),
        typeof(VehicleOutsideRadialMenuButtonsHandler), typeof(VehicleInsideRadialMenuButtonsHandler),
        typeof(VehiclePassengersRadialMenuButtonsHandler), typeof(VehiclePassengerTradeRadialMenuButtonsHandler),
        typeof(VehiclePoliceRadialMenuButtonsHandler), typeof(VehiclePoliceHandcuffedPassengersRadialMenuButtonsHandler),
        typeof(InteractWithPlayerRadialMenuButtonsHandler), typeof(PlayerFractionRadialMenuButtonsHandler),
        typeof(PlayerFractionPoliceRadialMenuButtonsHandler), typeof(PlayerFractionMedicRadialMenuButtonsHandler),
        typeof(FractionRadialMenuButtonsHandler), typeof(StartQuestCarRadialMenuButtonsHandler),
        typeof(PlayerTradeRadialMenuButtonsHandler),
    ];

    public override void RegisterGame(ContainerBuilder builder)
    {
        // Within one scope both registrations give the same instance. PlayerRadialMenu asks for
        // its handler by class and sets SelectedPlayer on it, and the ring must work with that
        // very object.
        builder.RegisterTypes(Handlers).AsSelf().As<BaseRadialMenuButtonsHandler>().InstancePerLifetimeScope();
        builder.RegisterScoped<RadialMenuHandlerContainer>();
        builder.RegisterService<RadialMenuPresenter>();
        builder.RegisterService<RadialMenuService>();
        builder.RegisterService<PlayerRadialMenu>();
        builder.RegisterService<VehicleRadialMenuService>();
        builder.RegisterService<PromptAnswers>();
    }
}
