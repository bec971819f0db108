using System.Text.Json.Serialization;
using Korvane.Game.API.Response;

namespace Korvane.Game.API.Request.Data;

public class PlayerNameData
{
    public string? FirstName { get; set; }
    public string? LastName { get; set; }
}

public class UpdateNicknameRequest
{
    public string? FirstName { get; set; }
    public string? LastName { get; set; }
    [JsonPropertyName("admin_id")] public uint AdminCharacterId { get; set; }
}

public record struct NameChangeRequestCreateData(uint AdminId, string? AdminRole, string? PlayerOldNickname);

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

public class NameChangeRequestCreateResponse : BaseResponse
{
    public NameChangeRequestData Data { get; set; }
}

public class NameChangeRequestDeleteResponse : BaseResponse
{
    public int Removed { get; set; }
}

public class RemoveFriendsResponse : BaseResponse
{
    public int Removed { get; set; }
    public string? Scope { get; set; }
}
