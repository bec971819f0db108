// Only a server that several worlds share asks for these.
using Korvane.Game.API.Request.Data;

namespace Korvane.Game.API.Routes;

public static partial class Formatter
{
    /// <summary>
    /// The values go to Fill by position. Where a method takes several uint ids, swapping two still
    /// compiles but names another resource, so keep the order of each call.
    /// </summary>
    public static string FormatApiEndpointUsersPlayersSingle(uint playerId) =>
        Fill(Source.ApiEndpointUsersPlayersSingle, playerId);

    /// <summary>
    /// Takes the id of the skill entry, not that of the player.
    /// </summary>
    public static string FormatApiEndpointUsersPlayersSkillSingle(int playerSkillId) =>
        Fill(Source.ApiEndpointUsersPlayersSkillSingle, playerSkillId);

    public static string FormatApiEndpointPlayerVehicles(uint playerId) =>
        Fill(Source.ApiEndpointUsersPlayersVehicles, playerId);

    /// <summary>
    /// With one id this overload uses the route that gets friends; with a second id the other
    /// overload uses the route that adds one.
    /// </summary>
    public static string FormatApiEndpointUsersPlayersFriends(uint playerId) =>
        Fill(Source.ApiEndpointUsersGetPlayersFriends, playerId);

    public static string FormatApiEndpointUsersPlayersFriends(uint playerId, uint playerIdToAdd) =>
        Fill(Source.ApiEndpointUsersAddPlayersFriends, playerId, playerIdToAdd);

    public static string FormatApiEndpointRemovePlayerFromOthersFriends(uint playerId) =>
        Fill(Source.ApiEndpointRemovePlayerFromOthersFriends, playerId);

    public static string FormatApiEndpointUsersPlayersBalancesGet(uint playerId) =>
        Fill(Source.ApiEndpointUsersPlayersBalances, playerId);

    /// <summary>
    /// The balance type travels as a plain number, so a caller with an enum has to cast it.
    /// </summary>
    public static string FormatApiEndpointUsersPlayersBalancesUpdate(uint playerId, int balanceType) =>
        Fill(Source.ApiEndpointUsersPlayersBalancesUpdate, playerId, balanceType);

    /// <summary>
    /// The source comes before the target. For player 7, moving 500 from balance 1 to balance 2
    /// passes 7, 1, 2, 500; as both types are int, exchanging them reverses the transfer unnoticed.
    /// The amount is not checked here, so zero and negative values go through.
    /// </summary>
    public static string FormatApiEndpointUsersPlayersBalancesTransfer(
        uint playerId, int balanceTypeFrom, int balanceTypeTo, long amount) =>
        Fill(Source.ApiEndpointUsersPlayersBalancesTransfer, playerId, balanceTypeFrom, balanceTypeTo, amount);

    public static string FormatApiEndpointUsersPlayersBalancesTransferToPlayer(
        uint playerId, int balanceType, uint targetPlayer, long amount) =>
        Fill(Source.ApiEndpointUsersPlayersBalancesTransferToPlayer, playerId, balanceType, targetPlayer, amount);

    public static string FormatApiEndpointUsersPlayersLogout(uint playerId) =>
        Fill(Source.ApiEndpointUsersPlayersLogout, playerId);

    public static string FormatApiEndpointUsersPlayersOnline(uint playerId) =>
        Fill(Source.ApiEndpointUsersPlayersOnline, playerId);

    public static string FormatApiEndpointUsersPlayersName(uint playerId) =>
        Fill(Source.ApiEndpointUsersPlayersName, playerId);

    public static string FormatApiEndpointUsersPlayersPaydayTime(uint playerId, uint timeRemaining) =>
        Fill(Source.ApiEndpointUsersPlayersPaydayTime, playerId, timeRemaining);

    public static string FormatApiEndpointUsersPlayersStats(uint playerId) =>
        Fill(Source.ApiEndpointUsersPlayersStats, playerId);

    public static string FormatApiEndpointUsersPlayersQuests(uint playerId) =>
        Fill(Source.ApiEndpointUsersPlayersQuests, playerId);

    /// <summary>
    /// Both filters are optional, and null, empty or blank text leaves one out.
    /// </summary>
    public static string FormatApiEndpointUsersPlayersFavorites(
        uint playerId, string? favoriteType, string? sortDirection)
    {
        // Built first, because its presence decides how the type part has to begin.
        var sort = string.IsNullOrWhiteSpace(sortDirection) ? "" : $"?sort_direction={sortDirection}";
        // The first filter present opens the query with ? and a second follows with &. The pair
        // desc and car gives ?sort_direction=desc and &type=car, while car alone gives ?type=car.
        // The parentheses are required, since a bare colon would start a format specifier.
        var type = string.IsNullOrWhiteSpace(favoriteType) ? "" : $"{(sort.Length > 0 ? '&' : '?')}type={favoriteType}";
        // Empty parts are passed too, so the template gets three values in any case, and sort has
        // to precede type.
        return Fill(Source.ApiEndpointUsersPlayersFavorites, playerId, sort, type);
    }

    public static string FormatApiEndpointLicenses(uint playerId) =>
        Fill(Source.ApiEndpointUsersPlayersLicenses, playerId);

    public static string FormatApiEndpointPlayersGifts(uint playerId) => Fill(Source.ApiEndpointPlayersGifts, playerId);

    public static string FormatApiEndpointPlayersGiftsUse(uint playerId, uint giftId) =>
        Fill(Source.ApiEndpointPlayersGiftsUse, playerId, giftId);

    public static string FormatApiEndpointPlayersPhones(uint playerId) =>
        Fill(Source.ApiEndpointPlayersPhones, playerId);

    public static string FormatApiEndpointPlayersNameChangeRequest(uint playerId) =>
        Fill(Source.ApiEndpointPlayersNameChangeRequest, playerId);

    public static string FormatApiEndpointPlayersDemorgan(uint playerId) =>
        Fill(Source.ApiEndpointPlayersDemorgan, playerId);

    /// <summary>
    /// The second value is the Id of one DemorganResponse, while FormatApiEndpointPlayersDemorgan
    /// needs the player alone.
    /// </summary>
    public static string FormatApiEndpointPlayersDemorganUpdate(uint playerId, uint demorganId) =>
        Fill(Source.ApiEndpointPlayersDemorganUpdate, playerId, demorganId);

    public static string FormatApiEndpointPlayersCases(uint playerId) => Fill(Source.ApiEndpointPlayersCases, playerId);

    public static string FormatApiEndpointPlayersCasesOpen(uint playerId, uint caseId) =>
        Fill(Source.ApiEndpointPlayersCasesOpen, playerId, caseId);

    /// <summary>
    /// Needs the account, PlayerResponseBase.UserId, and not the character's Id; both are uint, so
    /// a mix-up compiles.
    /// </summary>
    public static string FormatApiEndpointUsersPremium(uint userId) => Fill(Source.ApiEndpointUsersPremium, userId);

    public static string FormatApiEndpointUsersRewardsByUser(uint userId) =>
        Fill(Source.ApiEndpointUsersRewardsByUser, userId);

    public static string FormatApiEndpointPlayersPunishmentsClose(uint punishmentId) =>
        Fill(Source.ApiEndpointPlayersPunishmentsClose, punishmentId);

    public static string FormatApiEndpointReportsSingle(uint reportId) =>
        Fill(Source.ApiEndpointReportsSingle, reportId);

    /// <summary>
    /// The report comes first, then the admin who takes it; unassigning needs the report alone.
    /// </summary>
    public static string FormatApiEndpointReportsAssign(uint reportId, uint adminId) =>
        Fill(Source.ApiEndpointReportsAssign, reportId, adminId);

    public static string FormatApiEndpointReportsUnassign(uint reportId) =>
        Fill(Source.ApiEndpointReportsUnassign, reportId);

    public static string FormatApiEndpointReportsReplies(uint reportId) =>
        Fill(Source.ApiEndpointReportsReplies, reportId);

    public static string FormatApiEndpointPlayerWantedArticles(uint playerId) =>
        Fill(Source.ApiEndpointPlayerWantedArticles, playerId);

    /// <summary>
    /// Addresses one article by its own id, whereas listing and deleting all go by player.
    /// </summary>
    public static string FormatApiEndpointUpdateWantedArticle(uint articleId) =>
        Fill(Source.ApiEndpointUpdateWantedArticle, articleId);

    public static string FormatApiEndpointDeleteAllWantedArticle(uint playerId) =>
        Fill(Source.ApiEndpointDeleteAllWantedArticle, playerId);

    public static string FormatApiEndpointFractions(uint fractionId) => Fill(Source.ApiEndpointFractions, fractionId);

    /// <summary>
    /// A null search becomes empty text, so the template still gets its third value. Escaping keeps
    /// the search one value: a&amp;b c turns into a%26b%20c, and the &amp; cannot begin another
    /// parameter.
    /// </summary>
    public static string FormatApiEndpointFractionsPlayers(uint fractionId, uint page, string? search) =>
        Fill(Source.ApiEndpointFractionsPlayers, fractionId, page, Uri.EscapeDataString(search ?? ""));

    public static string FormatApiEndpointFractionsRankPlayers(uint fractionId, int rank) =>
        Fill(Source.ApiEndpointFractionsRankPlayers, fractionId, rank);

    public static string FormatApiEndpointFractionsPlayersAdd(uint fractionId, uint playerId) =>
        Fill(Source.ApiEndpointFractionsPlayersAdd, fractionId, playerId);

    /// <summary>
    /// Adding names fraction and player, removing only the player, whose PlayerResponseBase holds a
    /// single Fraction.
    /// </summary>
    public static string FormatApiEndpointFractionsPlayersRemove(uint playerId) =>
        Fill(Source.ApiEndpointFractionsPlayersRemove, playerId);

    public static string FormatApiEndpointFractionsPlayersRankChange(uint playerId, int rank) =>
        Fill(Source.ApiEndpointFractionsPlayersRankChange, playerId, rank);

    public static string FormatApiEndpointFractionsInventories(uint fractionId) =>
        Fill(Source.ApiEndpointFractionsInventories, fractionId);

    /// <summary>
    /// Takes a player id despite Fraction in the name.
    /// </summary>
    public static string FormatApiEndpointFractionPlayersQuests(uint playerId) =>
        Fill(Source.ApiEndpointFractionPlayersQuests, playerId);

    public static string FormatApiEndpointRegions(uint regionId) => Fill(Source.ApiEndpointRegionsChange, regionId);

    public static string FormatApiEndpointGraffitiChange(uint graffitiId, uint ownerId) =>
        Fill(Source.ApiEndpointGraffitiChange, graffitiId, ownerId);

    /// <summary>
    /// The character comes first, then the real estate. FormatApiEndpointRealEstateRemove builds on
    /// this result, so a change here reaches it as well.
    /// </summary>
    public static string FormatApiEndpointRealEstateOwnerChange(uint characterId, uint realEstateId) =>
        Fill(Source.ApiEndpointRealEstateOwnerChange, characterId, realEstateId);

    /// <summary>
    /// Appends the query to the owner route, which therefore must not contain a ? of its own. The
    /// enum goes out as its number, a value of 2 ending in ?reason=2, so renumbering
    /// ERealEstateRemoveReason alters the request.
    /// </summary>
    public static string FormatApiEndpointRealEstateRemove(
        uint characterId, uint realEstateId, ERealEstateRemoveReason reason) =>
        $"{FormatApiEndpointRealEstateOwnerChange(characterId, realEstateId)}?reason={(int)reason}";

    public static string FormatApiEndpointRealEstateStateChange(uint characterId, uint realEstateId) =>
        Fill(Source.ApiEndpointRealEstateStateChange, characterId, realEstateId);

    public static string FormatApiEndpointRealEstateBalanceTransfer(uint characterId, uint realEstateId) =>
        Fill(Source.ApiEndpointRealEstateBalanceTransfer, characterId, realEstateId);

    public static string FormatApiEndpointRealEstateChange(uint realEstateId) =>
        Fill(Source.ApiEndpointRealEstateChange, realEstateId);

    public static string FormatApiEndpointRealEstateInventory(uint realEstateId) =>
        Fill(Source.ApiEndpointRealEstateInventory, realEstateId);

    /// <summary>
    /// Takes the id of a class and not of a single real estate.
    /// </summary>
    public static string FormatApiEndpointRealEstateClassChange(uint realEstateClassId) =>
        Fill(Source.ApiEndpointRealEstateClassChange, realEstateClassId);

    public static string FormatApiEndpointBusinessChange(uint businessId) =>
        Fill(Source.ApiEndpointBusinessChange, businessId);

    /// <summary>
    /// Takes a lot id, as do the bet routes and the finish route, not a business id.
    /// </summary>
    public static string FormatApiEndpointBusinessLotChange(uint lotId) =>
        Fill(Source.ApiEndpointBusinessLotsChange, lotId);

    public static string FormatApiEndpointBusinessLotsBetsCreate(uint lotId) =>
        Fill(Source.ApiEndpointBusinessLotsBetsCreate, lotId);

    /// <summary>
    /// The lot precedes the bet: lot 4 and bet 9 pass 4, 9.
    /// </summary>
    public static string FormatApiEndpointBusinessLotsBetsChange(uint lotId, uint betId) =>
        Fill(Source.ApiEndpointBusinessLotsBetsChange, lotId, betId);

    /// <summary>
    /// Sets an owner, so it needs both ids; removing the owner needs the business alone.
    /// </summary>
    public static string FormatApiEndpointBusinessOwnerChange(uint businessId, uint ownerId) =>
        Fill(Source.ApiEndpointBusinessOwnerChange, businessId, ownerId);

    public static string FormatApiEndpointBusinessOwnerRemove(uint businessId) =>
        Fill(Source.ApiEndpointBusinessOwnerRemove, businessId);

    public static string FormatApiEndpointBusinessLeaseTerminate(uint businessId) =>
        Fill(Source.ApiEndpointBusinessLeaseTerminate, businessId);

    public static string FormatApiEndpointBusinessLotsFinish(uint lotId) =>
        Fill(Source.ApiEndpointBusinessLotsFinish, lotId);

    /// <summary>
    /// The business precedes the player here, while the real estate routes that name a character
    /// put it first.
    /// </summary>
    public static string FormatApiEndpointBusinessBalanceChange(uint businessId, uint playerId) =>
        Fill(Source.ApiEndpointBusinessBalanceChange, businessId, playerId);

    public static string FormatApiEndpointBusinessSuppliesChange(uint businessId) =>
        Fill(Source.ApiEndpointBusinessSuppliesChange, businessId);

    /// <summary>
    /// Takes the id of a stock entry, not of a business.
    /// </summary>
    public static string FormatApiEndpointBusinessStockChange(uint stockId) =>
        Fill(Source.ApiEndpointBusinessStocksChange, stockId);

    /// <summary>
    /// The uint fits TriggerFullResponse.Id; TriggerResponse.Id is text and would have to be parsed
    /// first.
    /// </summary>
    public static string FormatApiEndpointTriggersChange(uint triggerId) =>
        Fill(Source.ApiEndpointTriggersChange, triggerId);

    /// <summary>
    /// Has no value to insert, so the route is returned without Fill.
    /// </summary>
    public static string FormatApiEndpointParkingLots() => Source.ApiEndpointParkingLots;

    public static string FormatApiEndpointParkingLotsExpired() => Source.ApiEndpointParkingLotsExpired;

    /// <summary>
    /// The parameters start with the vehicle but Fill gets the player first: vehicle 12 and player
    /// 7 pass 7, 12.
    /// </summary>
    public static string FormatApiEndpointVehiclesAccess(uint vehicleId, uint playerId) =>
        Fill(Source.ApiEndpointVehiclesAccess, playerId, vehicleId);

    public static string FormatApiEndpointVehicleUpdate(uint vehicleId) =>
        Fill(Source.ApiEndpointVehiclesUpdate, vehicleId);

    public static string FormatApiEndpointVehicleInventory(uint vehicleId) =>
        Fill(Source.ApiEndpointVehiclesInventory, vehicleId);

    /// <summary>
    /// Also names the server, as an int ahead of the vehicle; the route without a server is
    /// FormatApiEndpointVehicleInventory.
    /// </summary>
    public static string FormatApiEndpointServerVehicleInventory(int serverId, uint vehicleId) =>
        Fill(Source.ApiEndpointServerVehiclesInventory, serverId, vehicleId);
}
