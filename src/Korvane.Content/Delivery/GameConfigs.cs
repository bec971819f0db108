using Korvane.Content.City;
using Korvane.Content.Interface;
using Korvane.Content.Items;
using Korvane.Content.Menu;
using Korvane.Content.People.Players;
using Korvane.Content.Texts;
using Korvane.Content.Triggers;
using Korvane.Content.Vehicles.Fitting;
using Korvane.Game.Core.Nickname;
using Korvane.Game.Core.Player;
using Korvane.Game.Core.Player.Actions;
using Korvane.Game.Core.Player.Actions.ObstacleDetector;
using Korvane.Game.Core.Player.AntiStuck;
using Korvane.Game.Core.Player.Props;
using Korvane.Game.Core.Player.ScriptedAnimation;
using Korvane.Game.Core.PlayerIndicators;
using Korvane.Game.Core.PlayerSpawn;
using Korvane.Game.Core.Teleport;
using Korvane.Game.Core.Triggers;
using Korvane.Game.Core.Triggers.TriggerDetection;
using Korvane.Game.Core.Vehicle.PaintColor;
using Korvane.Game.Core.Vehicle.VehicleSystem;
using Korvane.Game.Infrastructure.AssetManagement;
using Korvane.Game.Infrastructure.Camera;
using Korvane.Game.Infrastructure.Camera.PostFX.ExposureEffect;
using Korvane.Game.Infrastructure.Camera.PostFX.Volume;
using Korvane.Game.Infrastructure.Curtain;
using Korvane.Game.Infrastructure.EmptySpaceFinder;
using Korvane.Game.Infrastructure.LoaderView;
using Korvane.Game.Infrastructure.LocalNavMeshBuilder;
using Korvane.Game.Infrastructure.LodGroupService;
using Korvane.Game.Infrastructure.WorldGrid;
using Korvane.Game.UI.MainMenu.Hints;
using Korvane.Game.UI.MainMenu.View.Lobby;
using Korvane.Game.UI.Map.MapPresenters;
using Korvane.Game.UI.Map.PathService;
using Korvane.Game.UI.Menu.Settings.Configs;
using Korvane.Game.UI.Notification;
using Korvane.Game.UI.ViewService;

namespace Korvane.Content.Delivery;

/// <summary>
/// The tuning of the game: one object for each class of configuration, in the list of the scope whose services ask for
/// it. What isn't said here has the value that its class gives.
/// </summary>
public static class GameConfigs
{
    public static IReadOnlyList<object> Project => field ??=
    [
        new LodGroupConfig(),
        SoundAssets.Config,
        new ViewCacheFactoryConfig(),
        new CurtainServiceConfig
        {
            HintKeys = StartTexts.Hints,
            DefaultBackground = CityPictures.Front.Reference,
            Backgrounds = [.. CityPictures.Views.Select(view => view.Reference)],
        },
        new LoaderViewServiceConfig(),
        new GraphicsSettingsServiceConfig(),
        GameVehicles.Configs,
        .. FeatureContents.All.SelectMany(feature => feature.ProjectTuning),
    ];

    public static IReadOnlyList<object> Menu => field ??=
    [
        GameScreens.Menu,
        new NotificationServiceConfig(),
        new HintServiceConfig(),
        new LobbyPresenterConfig
        {
            ServerRegions = [new("local", "_regionLocal", MaterialIconKind.Laptop), new("coast", "_regionCoast", MaterialIconKind.Waves)],
            ServerLanguages = [new("en", "_languageEnglish", MaterialIconKind.AlphabetLatin), new("ru", "_languageRussian", MaterialIconKind.AlphabetCyrillic)],
        },
        Newcomers.Room,
        .. FeatureContents.All.SelectMany(feature => feature.MenuTuning),
    ];

    public static IReadOnlyList<object> Game => field ??=
    [
        new CameraConfig
        {
            MinRadius = 2, MaxRadius = 4.6f,

            // Over the roof onto the road, and never up from below when the nose climbs something.
            AutoRotationOffset = new(6, 2), AutoRotationSlopeInfluence = 0.6f, AutoRotationMaxSlopePitch = 7,
        },
        new VolumeConfig(),
        new ExposureEffectConfig { PostExposureSpeed = 6 },
        new PlayerSpawnServiceConfig(),
        new PlayerActionStateMachineConfig(),
        new ObstacleDetectorConfig(),
        new SwimmingServiceConfig(),
        Loads.Config,
        new PlayerPropConfig(new PlayerPropBinding(EPlayerProp.WateringCan, AssetKeys.Of(HandItems.WateringCan), EPropSlot.RightHand)),
        SafeZones.Config,
        new StuckDetectorServiceConfig(),
        Hospitals.Config,
        HospitalBeds.Config,
        new ScriptedAnimationServiceConfig { ScriptedAnimationConfig = PlayerAnimations.Catalogue },
        Emotes.Config,
        new EmptySpaceFinderConfig(),
        new LocalNavMeshBuilderConfig(),
        new WorldGridServiceConfig(),
        DistrictMap.Create(),
        DistrictMap.CreateCulling(),
        new TeleportServiceConfig(),
        new VehicleInteractionServiceConfig(),
        new VehiclePaintServiceConfig(),
        new TriggerInteractionServiceConfig(),
        new LocalTriggerServiceConfig { PrefabsMap = LocalTriggers.Templates },
        GameScreens.Game,
        Alerts.Config,
        new NicknamesConfig(),
        new PlayerIndicatorsServiceConfig(),
        new MiniMapViewPresenterConfig(),
        new MapPathServiceConfig(),
        new NotificationServiceConfig(),
        .. FeatureContents.All.SelectMany(feature => feature.Tuning),
    ];
}
