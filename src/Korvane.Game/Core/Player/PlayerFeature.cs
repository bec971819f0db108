using Autofac;
using Korvane.Game.Core.Player.Actions;
using Korvane.Game.Core.Player.Actions.ObstacleDetector;
using Korvane.Game.Core.Player.AntiStuck;
using Korvane.Game.Core.Player.ScriptedAnimation;
using Korvane.Game.Infrastructure.Scope;
using Korvane.Game.Meta.Players;
using Quillon.Scopes;

namespace Korvane.Game.Core.Player;

/// <summary>What the own player does and feels, and who else is near.</summary>
public sealed class PlayerFeature : Feature
{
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
        builder.RegisterScoped<AnimationProps>();
        builder.RegisterBroker<LocalPlayerSpawnedMessage>();
    }
}
