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
using Quillon.Network;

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
        AddPrivate<PossibilitySyncData>(player);
        player.Add<NetworkHealth>();
        player.Add<NetworkHitter>();
        player.Add<CustomizationBehaviour>();
        AddPrivate<NetworkTriggerPointDetector>(player);
        player.Add<NetworkWeaponSystem>();
        AddPrivate<NetworkJobsSystem>(player);
        player.Add<NetworkFishingSystem>();
        player.Add<NetworkOwnershipStreamer>();
        player.Add<NetworkNotificationProvider>();
        player.Add<NetworkPopUpProvider>();
        AddPrivate<NetworkMoneyProvider>(player);
        player.Add<ChatNetworkProvider>();
        AddPrivate<NetworkExperienceProvider>(player);
        AddPrivate<NetworkAchievementProvider>(player);
        AddPrivate<NetworkGiftsProvider>(player);
        player.Add<NetworkPremiumProvider>();
        AddPrivate<NetworkQuestProvider>(player);
        player.Add<NetworkNpcInteractionProvider>();
        player.Add<NetworkWrittenExamProvider>();
        player.Add<NetworkUsableItemProvider>();
        AddPrivate<NetworkWantedProvider>(player);
        AddPrivate<NetworkAdminProvider>(player);
        player.Add<NetworkDonationProvider>();
        player.Add<NetworkShopProvider>();
        player.Add<NetworkTradeProvider>();
        AddPrivate<NetworkRealEstateProvider>(player);
        AddPrivate<NetworkBusinessProvider>(player);
        AddPrivate<NetworkFractionProvider>(player);
        player.Add<NetworkPoliceFractionProvider>();
        player.Add<NetworkGangFractionProvider>();
        player.Add<NetworkMediaFractionProvider>();
        player.Add<NetworkMedicFractionProvider>();
        AddPrivate<NetworkArmyFractionProvider>(player);
        player.Add<NetworkSupplyProvider>();
        player.Add<NetworkDeathProvider>();
        player.Add<NetworkReviveProvider>();
        player.Add<NetworkLyingOnFurnitureProvider>();
        player.Add<NetworkAnimationPlayingProvider>();
        player.Add<NetworkPlayerEffectProvider>();
        AddPrivate<NetworkCommonProvider>(player);
        player.Add<NetworkVehicleInteractionProvider>();
        AddPrivate<NetworkVehicleOwnershipProvider>(player);
        player.Add<NetworkPlayerInventoryProvider>();
        player.Add<NetworkExternalInventoryProvider>();
        player.Add<NetworkNicknameProvider>();
        AddPrivate<NetworkFriendshipProvider>(player);
        player.Add<NetworkCarryJobsProvider>();
        player.Add<NetworkTaxiJobProvider>();
        player.Add<NetworkTruckJobProvider>();
        player.Add<NetworkMinigameProvider>();
        AddPrivate<NetworkPhoneProvider>(player);
        player.Add<NetworkDocumentsProvider>();
        player.Add<VehicleSpawnRequestProvider>();
        foreach (var feature in Features.All)
            feature.AddToPlayer(player);
    }

    /// <summary>Its state concerns nobody but the player, so no other client is sent it.</summary>
    private static void AddPrivate<T>(GameObject player) where T : NetworkComponent, new() => player.Add<T>().SyncMode = SyncMode.Owner;
}
