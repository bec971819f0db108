/*
 * Holds the small records that PlayerResponseBase and PlayerResponse embed for quests, skills,
 * metrics, fraction, admin level and real estate.
 */
using System.Text.Json.Serialization;
using Korvane.Game.Core.Admin;
using Korvane.Game.Core.Metrics;
using Korvane.Game.Meta.Quest;

namespace Korvane.Game.API.Response;

public record struct RealEstatesResponse(uint Id, string? Name, long Balance);

public record struct PlayerFractionResponse(int Id, int Rank, QuestsResponse[]? Quests);

/// <summary>
/// The property target is needed, since a bare attribute here would go to the constructor
/// parameter, which JsonPropertyName does not allow.
/// </summary>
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
