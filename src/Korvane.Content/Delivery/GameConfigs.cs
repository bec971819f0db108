using Korvane.Content.Interface;
using Korvane.Content.Texts;
using Korvane.Game.Infrastructure.Camera;
using Korvane.Game.Infrastructure.Camera.PostFX.ExposureEffect;
using Korvane.Game.Infrastructure.Camera.PostFX.Volume;
using Korvane.Game.Infrastructure.Curtain;
using Korvane.Game.Infrastructure.LoaderView;
using Korvane.Game.Infrastructure.LodGroupService;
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
        .. FeatureContents.All.SelectMany(feature => feature.ProjectTuning),
    ];

    public static IReadOnlyList<object> Menu => field ??=
    [
        GameScreens.Menu,
        new NotificationServiceConfig(),
        .. FeatureContents.All.SelectMany(feature => feature.MenuTuning),
    ];

    public static IReadOnlyList<object> Game => field ??=
    [
        new CameraConfig
        {
            MinRadius = 2, MaxRadius = 4.6f,
            MaxSensitivity = 0.15f, RagdollSensitivity = 0.15f, DefaultSensitivity = 1, // the player chooses up to three times that

            // Over the roof onto the road, and never up from below when the nose climbs something.
            AutoRotationOffset = new(6, 2), AutoRotationSlopeInfluence = 0.6f, AutoRotationMaxSlopePitch = 7,
        },
        new VolumeConfig(),
        new ExposureEffectConfig { PostExposureSpeed = 6 },
        GameScreens.Game,
        Alerts.Config,
        new NotificationServiceConfig { Passing = PassingNotices.All },
        .. FeatureContents.All.SelectMany(feature => feature.Tuning),
    ];
}
