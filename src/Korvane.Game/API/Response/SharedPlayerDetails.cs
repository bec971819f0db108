// Only a server that several worlds share asks for these.
using System.Text.Json.Serialization;

namespace Korvane.Game.API.Response;

public record struct SkillData(int PlayerId, string? SkillType, int Level, int Exp);

public class SkillCreateResponse : BaseResponse
{
    /// <summary>
    /// Holds a default SkillResponse when the answer has no data, so check Success before using it.
    /// </summary>
    public SkillResponse Data { get; set; }
}

public record struct NicknameData(string? FirstName, string? LastName);

public record struct FriendData([property: JsonPropertyName("id")] int PlayerId, string? Nickname);

/// <summary>
/// Has no Success flag; HasError tells a failed request from a player without friends.
/// </summary>
public class PlayerFriendsListResponseWrapper : ValidationError
{
    [JsonPropertyName("data")] public List<FriendData>? PlayerFriendsListResponse { get; set; }
}

public record struct PhoneResponse(uint PhoneNumber, ulong BalanceAmount);

public class PhoneResponseWrapper : BaseResponse
{
    public PhoneResponse Data { get; set; }
}
