namespace Korvane.Game.API.Request.Data;

public record struct NameChangeRequestData
{
    public uint Id { get; set; }
    public uint AdminId { get; set; }
    public string? AdminName { get; set; }
    public string? AdminRole { get; set; }
    public uint PlayerId { get; set; }
    public string? PlayerOldNickname { get; set; }
    public string? CreatedAt { get; set; }
}
