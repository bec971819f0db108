// Only a server that several worlds share asks for these.
using System.Text.Json.Serialization;

namespace Korvane.Game.API.Request.Data;

public class VehicleUpdateOwnerData
{
    public uint Id { get; set; }
    public uint? PlayerId { get; set; }
    [JsonPropertyName("accessed_players_id")] public uint[]? AccessedPlayers { get; set; }
}
