// Only a server that several worlds share asks for these.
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
    /// <summary>
    /// The attribute fixes the JSON name as admin_id, so renaming the property does not change what
    /// is sent.
    /// </summary>
    [JsonPropertyName("admin_id")] public uint AdminCharacterId { get; set; }
}

/// <summary>
/// Being a record struct, it compares by value: two requests with the same id and the same strings
/// are equal.
/// </summary>
public record struct NameChangeRequestCreateData(uint AdminId, string? AdminRole, string? PlayerOldNickname);

public class NameChangeRequestCreateResponse : BaseResponse
{
    public NameChangeRequestData Data { get; set; }
}

public class NameChangeRequestDeleteResponse : BaseResponse
{
    /// <summary>
    /// Stays 0 when the JSON has no such field, so 0 alone does not prove that nothing was removed.
    /// </summary>
    public int Removed { get; set; }
}

public class RemoveFriendsResponse : BaseResponse
{
    public int Removed { get; set; }
    /// <summary>
    /// Can be null, so check it before comparing or showing it.
    /// </summary>
    public string? Scope { get; set; }
}
