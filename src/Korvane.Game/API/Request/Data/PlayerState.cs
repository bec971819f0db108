// Only a server that several worlds share asks for these.
using System.Text.Json.Serialization;
using Korvane.Game.Core.Metrics;
using Korvane.Game.Core.Money;
using Korvane.Game.Meta.Quest;

namespace Korvane.Game.API.Request.Data;

public record struct PlayerLogoutData
{
    public LogoutPositionData LastPosition { get; set; }
    public uint WantedLevel { get; set; }
    [JsonPropertyName("hp")] public int Health { get; set; }
    public int Satiety { get; set; }
    public bool IsKnocked { get; set; }
    public bool IsHandcuffed { get; set; }
}

public record struct PlayerStatsData(uint Level, [property: JsonPropertyName("experience")] uint Exp);

public class LicensesData
{
    public int[]? Licenses { get; set; }
}

public record struct MetricsUpdateData(List<MetricUpdate>? Metrics);

public record struct MetricUpdate([property: JsonPropertyName("metric_type")] EMetricType Type, long Value);

public record struct QuestsData(QuestData[]? Quests);

public class QuestData
{
    public string? Id { get; set; }
    public EQuestState Status { get; set; }
}

public record struct ProgressiveQuestsData(ProgressiveQuestData[]? Quests);

public class ProgressiveQuestData : QuestData
{
    public long Value { get; set; }
}

public record struct PhoneNumberCreateData(uint Amount, EBalanceType BalanceType, uint? Number);
