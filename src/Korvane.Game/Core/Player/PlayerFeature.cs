/*
 * Declares which components make up a networked player, each with its number, and registers the
 * services and factories behind movement, carrying and scripted animations. Some of these work
 * through events and not through calls: PlayerBrainService and ScriptedAnimationService wait in
 * their constructors for the local player's spawn.
 */
using Autofac;
using Korvane.Game.Core.Player.Actions;
using Korvane.Game.Core.Player.Actions.ObstacleDetector;
using Korvane.Game.Core.Player.AntiStuck;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Core.Player.ScriptedAnimation;
using Korvane.Game.Core.PlayerEffects;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Infrastructure.Scope;
using Korvane.Game.Meta.Players;
using Quillon.Scopes;

namespace Korvane.Game.Core.Player;

/// <summary>What the own player does and feels, and who else is near.</summary>
public sealed class PlayerFeature : Feature
{
    /// <summary>
    /// The numbers are written out and don't follow the list: after 0 to 6 come 17 and 43.
    /// </summary>
    public override IEnumerable<PlayerPart> PlayerParts =>
    [
        PlayerPart.Of<NetworkPlayerBehaviour>(0), PlayerPart.Of<TrackedNetworkTransform>(1), PlayerPart.Of<SyncDataFromClient>(2),
        PlayerPart.Of<SyncDataFromServer>(3), PlayerPart.Of<PossibilitySyncData>(4, isPrivate: true), PlayerPart.Of<NetworkHealth>(5),
        PlayerPart.Of<NetworkHitter>(6), PlayerPart.Of<NetworkExperienceProvider>(17, isPrivate: true),
        PlayerPart.Of<NetworkPlayerEffectProvider>(43),
    ];

    public override void RegisterGame(ContainerBuilder builder)
    {
        builder.RegisterScoped<NearbyPlayersService>();
        builder.RegisterService<ObstacleDetectionService>();
        builder.RegisterService<SwimmingService>();
        builder.RegisterService<PlayerActionsFactory>();
        builder.RegisterService<PlayerBrainService>();
        builder.RegisterScoped<CarryItemsFactory>();
        builder.RegisterService<StuckDetectorService>();
        builder.RegisterService<ScriptedAnimationService>();
        // Holds the spare props; handlers have to share one instance for a thing to pass from one
        // player's hand to another's.
        builder.RegisterScoped<AnimationProps>();
        builder.RegisterBroker<LocalPlayerSpawnedMessage>();
    }
}
