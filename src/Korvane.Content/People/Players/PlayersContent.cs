/*
 * Registers what the player features need besides the body: texts, screens, settings, effects for
 * gestures and the label on exit markers. The members are overrides that FeatureContent declares,
 * and each answers from fixed lists without keeping any state. A new player screen or service
 * setting takes effect by being added to the matching list. Players' bodies are not dressed here;
 * that is the work of PlayerDresser.
 */
using Korvane.Content.Delivery;
using Korvane.Content.Storage;
using Korvane.Content.Texts;
using Korvane.Game.Core.Labels;
using Korvane.Game.Core.Nickname;
using Korvane.Game.Core.Player;
using Korvane.Game.Core.Player.Actions;
using Korvane.Game.Core.Player.Actions.ObstacleDetector;
using Korvane.Game.Core.Player.AntiStuck;
using Korvane.Game.Core.Player.ScriptedAnimation;
using Korvane.Game.Core.PlayerIndicators;
using Korvane.Game.Core.PlayerSpawn;
using Korvane.Game.Core.Teleport;
using Korvane.Game.Infrastructure.Network;
using Korvane.Game.UI.Demorgan;
using Korvane.Game.UI.GameViews;
using Korvane.Game.UI.Spawn;
using Korvane.Game.UI.ViewService.Providers;
using Korvane.Game.UI.VoiceChat;
using Quillon;
using Quillon.Assets;
using static Korvane.Game.UI.ViewService.EViewSortingOrder;

namespace Korvane.Content.People.Players;

/// <summary>What a player does, and what others see of it.</summary>
public sealed class PlayersContent : FeatureContent
{
    /// <summary>
    /// Joins the four text collections anew on each read, so callers shouldn't rely on getting the
    /// same sequence twice.
    /// </summary>
    public override IEnumerable<GameText> Texts =>
    [
        .. SpawnTexts.All,
        .. PlayerTexts.All,
        .. EmoteTexts.All,
        .. ExitMarkerTexts.All,
    ];

    /// <summary>
    /// Each row ties a view provider to its view and a layer; the bare layer names come from the
    /// static import of EViewSortingOrder. Rows without options leave them to the defaults of
    /// Screen.
    /// </summary>
    public override IEnumerable<ScreenRow> Screens =>
    [
        Screen<ActionInputViewProvider, ActionInputView>(Bottom, new() { IsAlwaysCached = true }),
        Screen<SharedInputViewProvider, SharedInputView>(Bottom, new() { IsAlwaysCached = true }),
        Screen<PlayerIndicatorsViewProvider, PlayerIndicatorView>(Background, new() { IsAlwaysCached = true }),
        Screen<CrosshairViewProvider, CrosshairView>(Background),
        Screen<SpawnViewProvider, SpawnView>(Center, new() { IsFullscreen = true }),
        Screen<DemorganViewProvider, DemorganView>(Bottom, new() { IsAnimated = true }),
        Screen<AnimationPlayingViewProvider, AnimationPlayingView>(Center,
            new() { IsFullscreen = true, IsAnimated = true, Spared = [typeof(LookInputViewProvider)] }),
        Screen<StopAnimationPlayingViewProvider, StopAnimationPlayingView>(Bottom, new() { IsAnimated = true }),
        Screen<NicknamesViewProvider, NicknamesView>(LowerBackground),
        Screen<VoiceInputViewProvider, VoiceInputView>(Bottom, new() { IsAlwaysCached = true }),
        Screen<VoiceIndicatorsViewProvider, VoiceIndicatorsView>(LowerBackground, new() { IsAlwaysCached = true }),
    ];

    /// <summary>
    /// The scripted animation service takes its catalogue from the same place as
    /// ScriptedAnimationState in PlayerStates. Both have to know the same animations, so change the
    /// catalogue and not just one of its users.
    /// </summary>
    public override IEnumerable<object> Tuning =>
    [
        new PlayerSpawnServiceConfig(),
        new PlayerActionStateMachineConfig(),
        new ObstacleDetectorConfig(),
        new SwimmingServiceConfig(),
        new StuckDetectorServiceConfig(),
        new ScriptedAnimationServiceConfig { ScriptedAnimationConfig = PlayerAnimations.Catalogue },
        Emotes.Config,
        new TeleportServiceConfig(),
        new NicknamesConfig(),
        new PlayerIndicatorsServiceConfig(),
    ];

    public override void AddTemplates(AssetSystem assets, Stock? stock) => GestureEffects.AddTo(assets);

    public override void Dress(ENetworkObject kind, GameObject built, Stock? stock)
    {
        // Of the network objects passed in, only exit markers get something here, namely the Label
        // component. Other kinds, players included, are left as they were built.
        if (kind == ENetworkObject.ExitMarker)
            built.Add<Label>();
    }
}
