/*
 * Guards the order of network components on the player object, which both sides of a connection
 * must share. Features declare their parts with a numbered place, and PlayerObject.Build puts them
 * together. One test checks the numbers without building anything, the other compares the built
 * object with the list of names.
 */
using Korvane.Game.Core.Player;
using Korvane.Game.Infrastructure.Scope;
using Quillon.Network;

namespace Korvane.Game.Tests.Player;

public sealed class PlayerObjectTests
{
    /// <summary>
    /// Clients and servers of different ages find a part by its place here. New parts go to the end, and what is no longer
    /// needed keeps its place.
    /// </summary>
    private const string Parts = """
        NetworkPlayerBehaviour TrackedNetworkTransform SyncDataFromClient SyncDataFromServer PossibilitySyncData NetworkHealth
        NetworkHitter CustomizationBehaviour NetworkTriggerPointDetector NetworkWeaponSystem NetworkJobsSystem
        NetworkFishingSystem NetworkOwnershipStreamer NetworkNotificationProvider NetworkPopUpProvider NetworkMoneyProvider
        ChatNetworkProvider NetworkExperienceProvider NetworkAchievementProvider NetworkGiftsProvider NetworkPremiumProvider
        NetworkQuestProvider NetworkNpcInteractionProvider NetworkWrittenExamProvider NetworkUsableItemProvider
        NetworkWantedProvider NetworkAdminProvider NetworkDonationProvider NetworkShopProvider NetworkTradeProvider
        NetworkRealEstateProvider NetworkBusinessProvider NetworkFractionProvider NetworkPoliceFractionProvider
        NetworkGangFractionProvider NetworkMediaFractionProvider NetworkMedicFractionProvider NetworkArmyFractionProvider
        NetworkSupplyProvider NetworkDeathProvider NetworkReviveProvider NetworkLyingOnFurnitureProvider
        NetworkAnimationPlayingProvider NetworkPlayerEffectProvider NetworkCommonProvider NetworkVehicleInteractionProvider
        NetworkVehicleOwnershipProvider NetworkPlayerInventoryProvider NetworkExternalInventoryProvider NetworkNicknameProvider
        NetworkFriendshipProvider NetworkCarryJobsProvider NetworkTaxiJobProvider NetworkTruckJobProvider NetworkMinigameProvider
        NetworkPhoneProvider NetworkDocumentsProvider VehicleSpawnRequestProvider NetworkVoicePlayer NetworkAim
        """;

    [Fact]
    public void Each_place_belongs_to_one_part()
    {
        // Turns all features into pairs of feature and place, then groups the feature names by
        // place, so a failure names those who claim the same one.
        var owners = Features.All.SelectMany(static feature => feature.PlayerParts, static (feature, part) => (feature, part.Place))
            .ToLookup(static owned => owned.Place, static owned => owned.feature.GetType().Name);
        // Catches gaps as well as duplicates, because a lookup returns an empty sequence for a
        // missing key. With places 0, 1 and 3, Single fails at 2.
        Assert.All(Enumerable.Range(0, owners.Max(static place => place.Key) + 1), place => Assert.Single(owners[place]));
    }

    [Fact]
    public void Parts_keep_their_places()
    {
        // Inactive parts are included because they take up a place too.
        var parts = PlayerObject.Build().FindAllInChildren<NetworkComponent>(includeInactive: true);
        // Splitting at spaces and both line end characters makes the wrapping of the list
        // irrelevant. Order, count and type names must all match, so renaming a component means
        // changing its entry here at the same place.
        Assert.Equal(Parts.Split((char[])[' ', '\n', '\r'], StringSplitOptions.RemoveEmptyEntries), parts.Select(static part => part.GetType().Name));
    }
}
