using System.Text.Json.Serialization;

namespace Korvane.Game.Core.Logging;

/// <summary>One event of the city's record: kept as JSON, and shown to the staff where its kind has a line for them.</summary>
public abstract class LogEntry(string type)
{
    [JsonPropertyName("type")] public string Type { get; } = type;

    /// <summary>Number of the server that has written it.</summary>
    [JsonPropertyName("server")] public int Server { get; set; }

    [JsonPropertyName("created_at")] public string? CreatedAt { get; set; }

    /// <summary>One line of plain English.</summary>
    [JsonIgnore] public abstract string Description { get; }

    /// <summary>False for what only the file knows.</summary>
    public virtual bool TryBuildDto(string time, out ServerLogEntryDto dto)
    {
        dto = default;
        return false;
    }

    protected static ServerLogEntryDto Line(string time, string category, string message) => new(time, category, message, false, null, null, null, null);
}

/// <summary>Kinds of entries.</summary>
public static class LogTypes
{
    public const string Money = "money";
    public const string AdminCommand = "admin_command";
    public const string Fraction = "fraction";
    public const string Auth = "auth";
    public const string HouseInventory = "house_inventory";
    public const string VehicleInventory = "vehicle_inventory";
    public const string FractionInventory = "fraction_inventory";
    public const string PlayerInventory = "player_inventory";
    public const string Trade = "trade";
    public const string Kill = "kill";
    public const string Premium = "premium";
    public const string Donation = "donation";
    public const string Bundle = "bundle";
    public const string Case = "case";
    public const string AntiCheat = "anticheat";
    public const string Report = "report";
    public const string Media = "media";
}
