using Autofac;
using Korvane.Game.Core.AnimationPlaying;
using Korvane.Game.Core.Furniture;
using Korvane.Game.Core.Money;
using Korvane.Game.Core.Player;
using Korvane.Game.Core.Player.Actions;
using Korvane.Game.Core.Player.Actions.Death;
using Korvane.Game.Core.Player.Actions.ObstacleDetector;
using Korvane.Game.Core.Player.AntiStuck;
using Korvane.Game.Core.Player.ScriptedAnimation;
using Korvane.Game.Core.PlayerSpawn;
using Korvane.Game.Core.RadialMenu;
using Korvane.Game.Core.RadialMenu.ButtonHandlers;
using Korvane.Game.Core.SkySystem;
using Korvane.Game.Core.Teleport;
using Korvane.Game.Core.Triggers;
using Korvane.Game.Core.Triggers.TriggerDetection;
using Korvane.Game.Core.Triggers.TriggerDetection.InteractionButton;
using Korvane.Game.Core.Triggers.TriggerPoint;
using Korvane.Game.Core.Triggers.TriggerZones;
using Korvane.Game.Core.Vehicle;
using Korvane.Game.Core.Vehicle.Model;
using Korvane.Game.Core.Vehicle.PaintColor;
using Korvane.Game.Core.Vehicle.Parts;
using Korvane.Game.Core.Vehicle.RadialMenu;
using Korvane.Game.Core.Vehicle.VehicleSystem;
using Korvane.Game.Core.Weapon.System;
using Korvane.Game.Meta.Admin;
using Korvane.Game.Meta.Demorgan;
using Korvane.Game.Meta.Players;
using Korvane.Game.Meta.PublicRooms;
using Quillon.Physics.Vehicles;
using Quillon.Scopes;

namespace Korvane.Game.Infrastructure.Scope;

/// <summary>The services of the game's features.</summary>
public sealed class GameSystemsRegistrar : IRegistrar
{
    public void Register(ContainerBuilder builder)
    {
        builder.RegisterScoped<NearbyPlayersService>();
        builder.RegisterScoped<TriggersParentService>();
        builder.RegisterScoped<TriggersSpawner>();
        builder.RegisterScoped<InteractionButtonControllerFactory>();
        builder.RegisterService<PlayerSpawnService>();
        builder.RegisterService<ObstacleDetectionService>();
        builder.RegisterService<SwimmingService>();
        builder.RegisterService<PlayerActionsFactory>();
        builder.RegisterService<PlayerBrainService>();
        builder.RegisterScoped<CarryItemsFactory>();
        builder.RegisterService<WeaponInteractionService>();
        builder.RegisterService<AdminBindsPresenter>();
        builder.RegisterService<TriggerInteractionService>();
        builder.RegisterService<TriggerPointService>();
        builder.RegisterService<MoneySounds>();
        builder.RegisterService<StuckDetectorService>();
        builder.RegisterService<ScriptedAnimationService>();
        builder.RegisterService<AnimationPlayingService>();
        builder.RegisterService<ReviveService>();
        builder.RegisterService<ClientDeathService>();
        builder.RegisterService<FurnitureSpawner>();
        builder.RegisterService<LyingOnFurnitureService>();
        builder.RegisterService<LocalTriggerService>();
        builder.RegisterService<TeleportService>();
        builder.RegisterService<DemorganService>();
        builder.RegisterScoped<CarInputManager>();
        builder.RegisterService<CarInputService>();
        builder.RegisterScoped<VehicleModelFactory>();
        builder.RegisterScoped<CarPartSetuper>();
        builder.RegisterService<VehicleInteractionService>();
        builder.RegisterService<VehicleTriggerCollectService>();
        builder.RegisterService<VehiclePaintService>();
        builder.RegisterScoped<VehicleVisualModelsService>();
        builder.RegisterService<PublicRoomService>();
        builder.RegisterService<SkySystemService>();
        builder.RegisterScoped<SubAnimationRadialMenuButtonsHandler>();
        builder.RegisterScoped<DefaultRadialMenuButtonsHandler>();
        builder.RegisterScoped<InteractWithPlayerRadialMenuButtonsHandler>();
        builder.RegisterScoped<VehicleOutsideRadialMenuButtonsHandler>();
        builder.RegisterScoped<VehicleInsideRadialMenuButtonsHandler>();
        builder.RegisterService<RadialMenuService>();
        builder.RegisterService<PlayerRadialMenu>();
        builder.RegisterService<VehicleRadialMenuService>();
    }

    public void RegisterMessages(ContainerBuilder builder)
    {
        builder.RegisterBroker<LocalPlayerSpawnedMessage>();
    }
}
