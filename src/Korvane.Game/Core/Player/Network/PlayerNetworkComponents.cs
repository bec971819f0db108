using Korvane.Game.Core.AnimationPlaying;
using Korvane.Game.Core.Fishing.System;
using Korvane.Game.Core.Furniture;
using Korvane.Game.Core.Inventory;
using Korvane.Game.Core.Jobs;
using Korvane.Game.Core.Jobs.CarryJobs;
using Korvane.Game.Core.Jobs.Taxi;
using Korvane.Game.Core.Jobs.Truck;
using Korvane.Game.Core.Minigames;
using Korvane.Game.Core.Nickname;
using Korvane.Game.Core.Phone;
using Korvane.Game.Core.Player.Actions.Death;
using Korvane.Game.Core.PlayerEffects;
using Korvane.Game.Core.Teleport;
using Korvane.Game.Core.Triggers.TriggerPoint;
using Korvane.Game.Core.Vehicle.Streaming;
using Korvane.Game.Core.Vehicle.VehicleSystem;
using Korvane.Game.Core.Weapon.System;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Infrastructure.Network.NetworkProviders.Fraction;
using Korvane.Game.Infrastructure.Scope;
using Korvane.Game.Meta.CharacterCustomization;
using Korvane.Game.Meta.Documents;

namespace Korvane.Game.Core.Player.Network;

/// <summary>
/// All that a player shares over the network. The order is protocol: client and server find a component by its place in
/// this list. There is room for 64 that have a state, and for many more that only carry calls.
/// </summary>
public static class PlayerNetworkComponents
{
    public static void AddTo(GameObject player)
    {
        player.Add<NetworkPlayerBehaviour>();
        player.Add<TrackedNetworkTransform>();
        player.Add<SyncDataFromClient>();
        player.Add<SyncDataFromServer>();
        player.Add<PossibilitySyncData>();
        player.Add<NetworkHealth>();
        player.Add<NetworkHitter>();
        player.Add<CustomizationBehaviour>();
        player.Add<NetworkTriggerPointDetector>();
        player.Add<NetworkWeaponSystem>();
        player.Add<NetworkJobsSystem>();
        player.Add<NetworkFishingSystem>();
        player.Add<NetworkOwnershipStreamer>();
        player.Add<NetworkNotificationProvider>();
        player.Add<NetworkPopUpProvider>();
        player.Add<NetworkMoneyProvider>();
        player.Add<ChatNetworkProvider>();
        player.Add<NetworkExperienceProvider>();
        player.Add<NetworkAchievementProvider>();
        player.Add<NetworkGiftsProvider>();
        player.Add<NetworkPremiumProvider>();
        player.Add<NetworkQuestProvider>();
        player.Add<NetworkNpcInteractionProvider>();
        player.Add<NetworkWrittenExamProvider>();
        player.Add<NetworkUsableItemProvider>();
        player.Add<NetworkWantedProvider>();
        player.Add<NetworkAdminProvider>();
        player.Add<NetworkDonationProvider>();
        player.Add<NetworkShopProvider>();
        player.Add<NetworkTradeProvider>();
        player.Add<NetworkRealEstateProvider>();
        player.Add<NetworkBusinessProvider>();
        player.Add<NetworkFractionProvider>();
        player.Add<NetworkPoliceFractionProvider>();
        player.Add<NetworkGangFractionProvider>();
        player.Add<NetworkMediaFractionProvider>();
        player.Add<NetworkMedicFractionProvider>();
        player.Add<NetworkArmyFractionProvider>();
        player.Add<NetworkSupplyProvider>();
        player.Add<NetworkDeathProvider>();
        player.Add<NetworkReviveProvider>();
        player.Add<NetworkLyingOnFurnitureProvider>();
        player.Add<NetworkAnimationPlayingProvider>();
        player.Add<NetworkPlayerEffectProvider>();
        player.Add<NetworkCommonProvider>();
        player.Add<NetworkVehicleInteractionProvider>();
        player.Add<NetworkVehicleOwnershipProvider>();
        player.Add<NetworkPlayerInventoryProvider>();
        player.Add<NetworkExternalInventoryProvider>();
        player.Add<NetworkNicknameProvider>();
        player.Add<NetworkFriendshipProvider>();
        player.Add<NetworkCarryJobsProvider>();
        player.Add<NetworkTaxiJobProvider>();
        player.Add<NetworkTruckJobProvider>();
        player.Add<NetworkMinigameProvider>();
        player.Add<NetworkPhoneProvider>();
        player.Add<NetworkDocumentsProvider>();
        player.Add<VehicleSpawnRequestProvider>();
        foreach (var feature in Features.All)
            feature.AddToPlayer(player);
    }
}
