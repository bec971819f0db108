using System.Text.Json.Serialization;
using Korvane.Game.Core.Admin;
using Korvane.Game.Core.Metrics;
using Korvane.Game.Meta.Quest;

namespace Korvane.Game.API.Response;

public record struct RealEstatesResponse(uint Id, string? Name, long Balance);

public record struct PlayerFractionResponse(int Id, int Rank, QuestsResponse[]? Quests);

public record struct AdminMetaResponse([property: JsonPropertyName("admin_lvl")] EAdminLevel AdminLevel);

public record struct MetricResponse([property: JsonPropertyName("metric_type")] EMetricType Type, long Value);

public class QuestsResponse
{
    public string? Id { get; set; }
    public EQuestState Status { get; set; }
    public long? Value { get; set; }
}

public record struct SkillResponse
{
    [JsonPropertyName("id")] public int SkillId { get; set; }
    public string? SkillType { get; set; }
    public int Level { get; set; }
    public int Exp { get; set; }
}

public record struct SkillData(int PlayerId, string? SkillType, int Level, int Exp);

public class SkillCreateResponse : BaseResponse
{
    public SkillResponse Data { get; set; }
}

public record struct NicknameData(string? FirstName, string? LastName);

public record struct FriendData([property: JsonPropertyName("id")] int PlayerId, string? Nickname);

public class PlayerFriendsListResponseWrapper : ValidationError
{
    [JsonPropertyName("data")] public List<FriendData>? PlayerFriendsListResponse { get; set; }
}

public record struct PhoneResponse(uint PhoneNumber, ulong BalanceAmount);

public class PhoneResponseWrapper : BaseResponse
{
    public PhoneResponse Data { get; set; }
}
