/*
 * Ties the garrison's crates to the network. At scope start it registers the answer to a crate's
 * trigger and waits for the local player's spawn to place the crates from the config. Using a
 * crate sends a request with its id, and only for players whose fraction has the gang feature.
 */
using Korvane.Game.Core.Triggers.TriggerDetection;
using Korvane.Game.Core.Triggers.TriggerZones;
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Korvane.Game.Infrastructure.Network.NetworkProviders.Fraction;
using Korvane.Game.Meta.Fraction.Army;
using Quillon.Scopes;

namespace Korvane.Game.Meta.Fraction.Gang;

/// <summary>Puts the garrison's crates into the world, and opens them for members of gangs.</summary>
public sealed class GangArmyStealService(ILocalPlayerProvider players, TriggerInteractionService interactions, TriggersSpawner spawner,
    GameConfig<ArmyStealingPointsConfig> config) : IScopeStart
{
    private const string GroupName = "Garrison crates";

    public void OnScopeStart()
    {
        interactions.Answer<ArmyStealTriggerMarker>(OnStealTriggerInteract);
        // The spawning runs on its own and nobody waits for it, so crates may appear some time
        // after the player.
        players.GetPlayerOnSpawned(_ =>
            spawner.SpawnTriggersAsync(spawner.CreateNewGroupTriggers(GroupName), config.Value.TriggerPrefab, config.Value.Points).Forget());
    }

    private void OnStealTriggerInteract(ArmyStealTriggerMarker crate)
    {
        var providers = players.Player?.NetworkProviders;
        if (providers?.Get<INetworkFractionProvider>()?.HasFeature(EFractionFeature.Gang) == true)
            providers.Get<INetworkGangFractionProvider>()?.RequestArmySteal(crate.Id, crate.PlayAnimation);
    }
}
