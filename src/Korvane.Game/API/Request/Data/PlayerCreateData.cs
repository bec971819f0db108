namespace Korvane.Game.API.Request.Data;

public record struct PlayerCreateData
{
    public string? FirstName { get; set; }
    public string? LastName { get; set; }
    public int ServerId { get; set; }
    public byte GenderId { get; set; }
    public bool IsDonate { get; set; }
}
