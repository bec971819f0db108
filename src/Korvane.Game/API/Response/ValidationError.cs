using System.Text.Json.Serialization;

namespace Korvane.Game.API.Response;

/// <summary>What every answer carries that can report a failure.</summary>
public class ValidationError
{
    /// <summary>One of <see cref="ApiErrorCodes"/>; null or "False" without an error.</summary>
    public string? Error { get; set; }

    /// <summary>By request field.</summary>
    [JsonConverter(typeof(ValidationMessagesConverter))]
    public Dictionary<string, string[]>? Messages { get; set; }

    /// <summary>The same in the other form that the back end uses.</summary>
    public Dictionary<string, string[]>? Errors { get; set; }

    [JsonIgnore]
    public bool HasError =>
        Errors is not null || Error is not null && !Error.Equals(bool.FalseString, StringComparison.OrdinalIgnoreCase);

    [JsonIgnore] public Dictionary<string, string[]>? ErrorMessages => Messages ?? Errors;
}

public class BaseResponse : ValidationError
{
    public bool Success { get; set; }
}
