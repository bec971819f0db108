/*
 * Answers yes-or-no questions about a member from the player's possibilities, faction and current
 * work. Most checks only pass one possibility to Has; those on rank, inventory and duty also
 * compare it with the faction data or use that data alone. Nothing is stored or changed, so each
 * answer holds just for the moment of the call.
 */
using Korvane.Game.Core.Player;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Core.Teleport;
using Korvane.Game.Infrastructure.Network.NetworkProviders.Fraction;

namespace Korvane.Game.Meta.Fraction;

/// <summary>What a member may do at this moment. It holds on clients as on servers.</summary>
public static class FractionPermissions
{
    public static bool Has(IPlayer player, EPossibility possibility) => player.Possibility.HasPossibility(possibility);

    /// <summary>
    /// Without a faction provider the result is a default FractionInfo, so callers needn't check
    /// for null.
    /// </summary>
    public static FractionInfo GetFraction(IPlayer player) => player.NetworkProviders.Get<INetworkFractionProvider>()?.Fraction ?? default;

    /// <summary>On duty for the own faction.</summary>
    public static bool IsWorking(IPlayer player) => GetFraction(player) is { HasFraction: true } fraction
        && player.NetworkProviders.Get<INetworkCommonProvider>() is { IsWorking: true } work && work.WorkType == fraction.WorkType;

    /// <summary>
    /// Being on duty comes first; a missing feature list counts as not having the feature.
    /// </summary>
    public static bool IsWorking(IPlayer player, EFractionFeature feature) =>
        IsWorking(player) && GetFraction(player).Features?.Contains(feature) == true;

    public static bool CanManageMembers(IPlayer player) => Has(player, EPossibility.FractionInvite);
    /// <summary>
    /// Strictly below the own rank: a member of rank 5 can manage rank 4, but neither rank 5 nor
    /// rank 6.
    /// </summary>
    public static bool CanManageRank(IPlayer player, uint targetRank) => targetRank < GetFraction(player).Rank;

    /// <summary>
    /// Needs both the possibility and the higher rank. With the possibility and rank 5, a target of
    /// 4 passes and a target of 5 doesn't.
    /// </summary>
    public static bool CanChangeRank(IPlayer player, uint targetRank) =>
        Has(player, EPossibility.FractionChangeRank) && CanManageRank(player, targetRank);

    public static bool CanToggleInventory(IPlayer player) => Has(player, EPossibility.FractionInventoryToggle);

    /// <summary>
    /// The faction must be the player's own. The state of the inventory then picks which
    /// possibility counts, and neither stands in for the other: holding just the one for an open
    /// inventory gives nothing once it is closed.
    /// </summary>
    public static bool CanAccessInventory(IPlayer player, FractionConfig fraction, bool isInventoryOpen) =>
        GetFraction(player).Code == fraction.Code && Has(player, isInventoryOpen
            ? EPossibility.FractionInventoryAccessWhenOpen : EPossibility.FractionInventoryAccessWhenClosed);

    /// <summary>
    /// Chooses by the open state like CanAccessInventory, but compares no faction, so a caller with
    /// a particular faction's materials in mind has to check membership itself.
    /// </summary>
    public static bool CanCraftFromFractionMaterials(IPlayer player, bool isInventoryOpen) => Has(player, isInventoryOpen
        ? EPossibility.FractionWorkshopCraftWhenOpen : EPossibility.FractionWorkshopCraftWhenClosed);

    /// <summary>
    /// Reading and writing are separate possibilities, and having one doesn't imply the other here.
    /// </summary>
    public static bool CanReadDepartmentChat(IPlayer player) => Has(player, EPossibility.DepartmentChatRead);
    public static bool CanWriteDepartmentChat(IPlayer player) => Has(player, EPossibility.DepartmentChatWrite);
    public static bool CanIssueWanted(IPlayer player) => Has(player, EPossibility.IssueWanted);
    public static bool CanClearWantedFromHighRank(IPlayer player) => Has(player, EPossibility.ClearWantedFromHighRank);
    public static bool CanTransferSupply(IPlayer player) => Has(player, EPossibility.FractionSupplyTransferAccess);
    public static bool CanOrderSupply(IPlayer player) => Has(player, EPossibility.FractionSupplyOrder);
    public static bool CanGivePills(IPlayer player) => Has(player, EPossibility.MedicPills);
    public static bool CanTakeCalls(IPlayer player) => Has(player, EPossibility.MedicCalls);
    public static bool CanEditMedia(IPlayer player) => Has(player, EPossibility.MediaEdit);
    public static bool CanRespawnFractionVehicles(IPlayer player) => Has(player, EPossibility.FractionVehicleRespawn);
    public static bool CanParticipateInGangCapture(IPlayer player) => Has(player, EPossibility.GangCapture);
}
