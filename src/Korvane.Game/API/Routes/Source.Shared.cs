// Only a server that several worlds share asks for these.
namespace Korvane.Game.API.Routes;

public static partial class Source
{
    // Characters
    public const string ApiEndpointUsersPlayersSingle = "players/{0}";
    /// <summary>
    /// Without a placeholder this goes out as it stands; the address doesn't say whose skin is
    /// meant.
    /// </summary>
    public const string ApiEndpointUsersPlayersSkinUpdate = "players/skins";
    public const string ApiEndpointUsersPlayersSkillUpdate = "players/skills";
    /// <summary>
    /// The value follows the fixed word skills, not players: 12 gives players/skills/12, while the
    /// route for vehicles would turn the same 12 into players/12/vehicles.
    /// </summary>
    public const string ApiEndpointUsersPlayersSkillSingle = "players/skills/{0}";
    public const string ApiEndpointUsersPlayersVehicles = "players/{0}/vehicles";
    /// <summary>
    /// The fixed word friends stands before the value, the other way round than in most routes
    /// about one player: 7 gives players/friends/7.
    /// </summary>
    public const string ApiEndpointUsersGetPlayersFriends = "players/friends/{0}";
    /// <summary>
    /// Both values are bare path segments, so swapping them still gives a well-formed address, only
    /// one that means something else. Keep the order of the placeholders when filling it.
    /// </summary>
    public const string ApiEndpointUsersAddPlayersFriends = "players/friends/{0}/{1}";
    /// <summary>
    /// Takes one value; the last segment is a fixed word in the place where
    /// ApiEndpointUsersAddPlayersFriends has its second value.
    /// </summary>
    public const string ApiEndpointRemovePlayerFromOthersFriends = "players/friends/{0}/all-one-sided";
    public const string ApiEndpointUsersPlayersBalances = "players/{0}/balances";
    /// <summary>
    /// 7 and 2 give players/7/balances/2, one segment below the address that
    /// ApiEndpointUsersPlayersBalances gives for the same player.
    /// </summary>
    public const string ApiEndpointUsersPlayersBalancesUpdate = "players/{0}/balances/{1}";
    /// <summary>
    /// Needs four values, with the word transfer before the last three: 7, 1, 2 and 500 give
    /// players/7/balances/transfer/1/2/500. With fewer than four, string.Format throws.
    /// </summary>
    public const string ApiEndpointUsersPlayersBalancesTransfer = "players/{0}/balances/transfer/{1}/{2}/{3}";
    /// <summary>
    /// Also takes four values, but transfer comes after the second: 7, 1, 2 and 500 give
    /// players/7/balances/1/transfer/2/500. Mixing it up with the route above neither fails to
    /// compile nor to format, so check the constant's name when changing a call.
    /// </summary>
    public const string ApiEndpointUsersPlayersBalancesTransferToPlayer = "players/{0}/balances/{1}/transfer/{2}/{3}";
    public const string ApiEndpointUsersPlayersInventories = "players/{0}/inventories";
    public const string ApiEndpointUsersPlayersMetrics = "players/{0}/metrics";
    /// <summary>
    /// From here on several routes begin with users/players instead of players. The two beginnings
    /// are different addresses, so don't unify them on this side alone.
    /// </summary>
    public const string ApiEndpointUsersPlayersLogout = "users/players/{0}/logout";
    public const string ApiEndpointUsersPlayersOnline = "users/players/{0}/online";
    public const string ApiEndpointUsersPlayersName = "users/players/{0}/name";
    public const string ApiEndpointUsersPlayersPaydayTime = "users/players/{0}/payday/time/{1}";
    public const string ApiEndpointUsersPlayersStats = "users/players/{0}/stats";
    /// <summary>
    /// The fixed word search stands where the neighbouring routes have the player's value.
    /// </summary>
    public const string ApiEndpointUsersPlayersSearch = "users/players/search";
    public const string ApiEndpointUsersPlayersQuests = "users/players/{0}/quests";
    /// <summary>
    /// Nothing separates the last two placeholders from the text before them, so the values must
    /// bring their own slash or question mark: 7, "/a" and "?b=1" give
    /// users/players/7/favorites/a?b=1. An empty or null value leaves its place out.
    /// </summary>
    public const string ApiEndpointUsersPlayersFavorites = "users/players/{0}/favorites{1}{2}";
    public const string ApiEndpointUsersPlayersLicenses = "users/players/{0}/licenses";
    public const string ApiEndpointPlayersGifts = "players/{0}/gifts";
    public const string ApiEndpointPlayersGiftsUse = "players/{0}/gifts/{1}";
    public const string ApiEndpointPlayersPhones = "players/{0}/phones";
    public const string ApiEndpointPlayersNameChangeRequest = "players/{0}/name_change_request";
    public const string ApiEndpointPlayersDemorgan = "players/{0}/demorgan";
    /// <summary>
    /// Adds a second value to the route above: 7 and 30 give players/7/demorgan/30.
    /// </summary>
    public const string ApiEndpointPlayersDemorganUpdate = "players/{0}/demorgan/{1}";

    // Premium currency, premium status and rewards
    public const string ApiEndpointDonatePointsSpend = "donate/points/spend";
    public const string ApiEndpointDonatePointsGrant = "donate/points/grant";
    public const string ApiEndpointDonateCurrencyPacks = "donate/currency_packs";
    public const string ApiEndpointDonateServices = "donate/services";
    public const string ApiEndpointDonateCases = "donate/cases";
    public const string ApiEndpointPlayersCases = "players/{0}/cases";
    /// <summary>
    /// The player comes first and the case second: 7 and 3 give players/7/cases/3/open.
    /// </summary>
    public const string ApiEndpointPlayersCasesOpen = "players/{0}/cases/{1}/open";
    public const string ApiEndpointUsersPremium = "users/{0}/premium";
    public const string ApiEndpointUsersRewards = "users/rewards";
    /// <summary>
    /// Here the value stands between users and rewards; ApiEndpointUsersRewards has none and needs
    /// no filling.
    /// </summary>
    public const string ApiEndpointUsersRewardsByUser = "users/{0}/rewards";

    // Punishments, reports and wanted articles
    public const string ApiEndpointPlayersPunishments = "players/punishments";
    /// <summary>
    /// The value follows punishments, so it picks out a punishment and not a player.
    /// </summary>
    public const string ApiEndpointPlayersPunishmentsClose = "players/punishments/{0}/close";
    public const string ApiEndpointReports = "reports";
    public const string ApiEndpointReportsSingle = "reports/{0}";
    public const string ApiEndpointReportsAssign = "reports/{0}/assign/{1}";
    /// <summary>
    /// Takes only the report, while assigning takes a second value as well.
    /// </summary>
    public const string ApiEndpointReportsUnassign = "reports/{0}/unassign";
    public const string ApiEndpointReportsReplies = "reports/{0}/replies";
    public const string ApiEndpointCreateWantedArticle = "players/wanted_articles";
    public const string ApiEndpointPlayerWantedArticles = "players/{0}/wanted_articles";
    /// <summary>
    /// The value follows wanted_articles here, but precedes it in the routes on either side: 5
    /// gives players/wanted_articles/5, not players/5/wanted_articles.
    /// </summary>
    public const string ApiEndpointUpdateWantedArticle = "players/wanted_articles/{0}";
    /// <summary>
    /// The same text as ApiEndpointPlayerWantedArticles. The address can't tell the two apart, so
    /// the kind of request has to, and a change to one path concerns both.
    /// </summary>
    public const string ApiEndpointDeleteAllWantedArticle = "players/{0}/wanted_articles";

    // Factions, regions and graffiti
    public const string ApiEndpointFractionsList = "fractions";
    public const string ApiEndpointFractions = "fractions/{0}";
    /// <summary>
    /// Filling escapes nothing, so a search text must already be encoded for a query: a bare
    /// ampersand in it would begin another parameter. An empty text leaves "search=" at the end, as
    /// in fractions/3/players?page=1&amp;search=.
    /// </summary>
    public const string ApiEndpointFractionsPlayers = "fractions/{0}/players?page={1}&search={2}";
    public const string ApiEndpointFractionsRankPlayers = "fractions/{0}/ranks/{1}/players";
    public const string ApiEndpointFractionsPlayersAdd = "fractions/{0}/players/{1}";
    /// <summary>
    /// Names only the player, without the fraction that ApiEndpointFractionsPlayersAdd puts first.
    /// </summary>
    public const string ApiEndpointFractionsPlayersRemove = "fractions/players/{0}";
    public const string ApiEndpointFractionsPlayersRankChange = "fractions/players/{0}/rank/{1}";
    public const string ApiEndpointFractionsInventories = "fractions/{0}/inventories";
    public const string ApiEndpointFractionPlayersQuests = "fractions/players/{0}/quests";
    public const string ApiEndpointRegions = "regions";
    public const string ApiEndpointRegionsChange = "regions/{0}";
    /// <summary>
    /// Has the shape of ApiEndpointRegionsChange with a fixed word for its value; "captures" can
    /// therefore not serve as a region's key.
    /// </summary>
    public const string ApiEndpointRegionsCaptures = "regions/captures";
    public const string ApiEndpointGraffiti = "graffitis";
    public const string ApiEndpointGraffitiChange = "graffitis/{0}/{1}";

    // Real estate, businesses, trigger points and parking
    public const string ApiEndpointRealEstateOwnerChange = "players/{0}/real_estates/{1}";
    public const string ApiEndpointRealEstateStateChange = "players/{0}/real_estates/{1}/states";
    public const string ApiEndpointRealEstateBalanceTransfer = "players/{0}/real_estates/{1}/balances";
    public const string ApiEndpointRealEstates = "real_estates";
    public const string ApiEndpointRealEstateChange = "real_estates/{0}";
    public const string ApiEndpointRealEstateInventory = "real_estates/{0}/inventories";
    public const string ApiEndpointRealEstateRents = "real_estates/rents";
    public const string ApiEndpointRealEstateClasses = "real_estates/classes";
    public const string ApiEndpointRealEstateClassChange = "real_estates/classes/{0}";
    public const string ApiEndpointBusiness = "businesses";
    public const string ApiEndpointBusinessChange = "businesses/{0}";
    public const string ApiEndpointBusinessLots = "businesses/lots";
    public const string ApiEndpointBusinessLotsChange = "businesses/lots/{0}";
    public const string ApiEndpointBusinessLotsBetsCreate = "businesses/lots/{0}/bets";
    /// <summary>
    /// Each level adds to the one before: lot 12 has its bets under businesses/lots/12/bets, and
    /// bet 3 is businesses/lots/12/bets/3.
    /// </summary>
    public const string ApiEndpointBusinessLotsBetsChange = "businesses/lots/{0}/bets/{1}";
    public const string ApiEndpointBusinessOwnerChange = "businesses/{0}/owners/{1}";
    /// <summary>
    /// Ends at owners, since removing needs no new owner; the change above needs the business and
    /// then the owner.
    /// </summary>
    public const string ApiEndpointBusinessOwnerRemove = "businesses/{0}/owners";
    public const string ApiEndpointBusinessLeaseTerminate = "businesses/{0}/lease/terminate";
    public const string ApiEndpointBusinessLotsFinish = "businesses/lots/{0}/finish";
    public const string ApiEndpointBusinessBalanceChange = "businesses/{0}/balances/{1}";
    public const string ApiEndpointBusinessSuppliesChange = "businesses/{0}/supplies";
    public const string ApiEndpointBusinessStocks = "businesses/stocks";
    public const string ApiEndpointBusinessStocksChange = "businesses/stocks/{0}";
    public const string ApiEndpointTriggers = "triggers";
    public const string ApiEndpointTriggersChange = "triggers/{0}";
    public const string ApiEndpointParkingLots = "parking/lots";
    public const string ApiEndpointParkingLotsExpired = "parking/lots/expired";

    // Vehicles
    public const string ApiEndpointVehiclesAccess = "players/{0}/vehicles/{1}/access";
    public const string ApiEndpointVehicles = "vehicles";
    public const string ApiEndpointVehiclesUpdate = "vehicles/{0}";
    public const string ApiEndpointVehiclesModels = "vehicles/models";
    public const string ApiEndpointVehiclesModelsUpdate = "vehicles/models/{0}";
    public const string ApiEndpointVehiclesInventory = "vehicles/{0}/inventories";
    /// <summary>
    /// The server comes before the vehicle: 1 and 40 give servers/1/vehicles/40/inventories,
    /// whereas ApiEndpointVehiclesInventory takes the vehicle alone.
    /// </summary>
    public const string ApiEndpointServerVehiclesInventory = "servers/{0}/vehicles/{1}/inventories";
}
