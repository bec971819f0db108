using System.Text.Json.Serialization;

namespace Korvane.Game.API.Request.Data;

public record struct PlayerSkinCreateData
{
    [JsonPropertyName("player_id")] public uint Id { get; set; }
    [JsonPropertyName("gender")] public byte GenderId { get; set; }
    public int HeadId { get; set; }
    public string? HeadVariant { get; set; }
    public int HairId { get; set; }
    public string? HairVariant { get; set; }
    public int TorsId { get; set; }
    public string? TorsVariant { get; set; }
    public int LegId { get; set; }
    public string? LegVariant { get; set; }
    public int FootId { get; set; }
    public string? FootVariant { get; set; }
    public int ShirtId { get; set; }
    public string? ShirtVariant { get; set; }
    public int AccessoriesId { get; set; }
    public string? AccessoriesVariant { get; set; }
    public int ArmorId { get; set; }
    public string? ArmorVariant { get; set; }
    public int MaskId { get; set; }
    public string? MaskVariant { get; set; }
    public int GlovesId { get; set; }
    public string? GlovesVariant { get; set; }
    public int GlassesId { get; set; }
    public string? GlassesVariant { get; set; }
    public int WatchesId { get; set; }
    public string? WatchesVariant { get; set; }
    public int BraceletId { get; set; }
    public string? BraceletVariant { get; set; }
    public int HatId { get; set; }
    public string? HatVariant { get; set; }
    public int BodyId { get; set; }
    public string? BodyVariant { get; set; }
}
