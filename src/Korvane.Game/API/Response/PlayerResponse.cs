/*
 * Models a player as the back end sends it, for lists and for a single player.
 * PlayerListResponseWrapper carries the shared base type, while PlayerResponseWrapper carries
 * PlayerResponse, which adds real estate and the current-server flag. The create answers bring a
 * new Id besides what their base types report.
 */
using System.Text.Json.Serialization;
using Korvane.Game.API.Request.Data;
using Korvane.Game.Core.Money;

namespace Korvane.Game.API.Response;

public class PlayerResponseBase
{
    public uint Id { get; set; }
    public uint UserId { get; set; }
    public string? FirstName { get; set; }
    public string? LastName { get; set; }
    [JsonPropertyName("hp")] public int? Health { get; set; }
    public int? Satiety { get; set; }
    public bool? IsKnocked { get; set; }
    public bool? IsHandcuffed { get; set; }
    public int Exp { get; set; }
    public int Lvl { get; set; }
    public uint? PaydayTimeRemaining { get; set; }
    public uint? WantedLevel { get; set; }
    public int ServerId { get; set; }
    public bool Ban { get; set; }
    /// <summary>
    /// Not nullable, so an answer without a skin gives a PlayerSkin whose members are all null.
    /// </summary>
    public PlayerSkin Skin { get; set; }
    /// <summary>
    /// Null tells a player without a fraction from one whose Rank is 0.
    /// </summary>
    public PlayerFractionResponse? Fraction { get; set; }
    public LogoutPositionData LastPosition { get; set; }
    public DateTime? LastSeen { get; set; }
    public uint? PhoneNumber { get; set; }
    public BalanceData? Balances { get; set; }
    public int[]? Licenses { get; set; }
    public int[]? Vehicles { get; set; }
    public MetricResponse[]? Metrics { get; set; }
    public SkillResponse[]? Skills { get; set; }
    public PlayerRentedParkingLotData[]? RentParkingLots { get; set; }
    public uint? GiftsCount { get; set; }
    public QuestsResponse[]? Quests { get; set; }
    public AdminMetaResponse? AdminMeta { get; set; }
    public PunishmentsResponse? Punishments { get; set; }
    public NameChangeRequestData? NameChangeRequest { get; set; }
    public PremiumResponse? Premium { get; set; }
}

public class PlayerResponse : PlayerResponseBase
{
    [JsonPropertyName("real_estates")] public RealEstatesResponse? RealEstate { get; set; }
    public bool? FromCurrentServer { get; set; }
}

public record struct PlayerListResponseWrapper(
    [property: JsonPropertyName("data")] List<PlayerResponseBase>? PlayerListResponse);

public record struct PlayerResponseWrapper([property: JsonPropertyName("data")] PlayerResponse? PlayerResponse);

/// <summary>
/// Derives from ValidationError and has no Success flag: check HasError before using Id, which
/// stays 0 when the answer omits it.
/// </summary>
public class PlayerCreateResponse : ValidationError
{
    public int Id { get; set; }
}

public class PlayerSkinCreateResponse : StatusResponse
{
    public int Id { get; set; }
}
