// Only a server that several worlds share asks for these.
using System.Globalization;
using System.Text.Json;
using System.Text.Json.Serialization;
using Korvane.Game.API.Request.Data;

namespace Korvane.Game.API.Response;

public class PunishmentCreateResponse : BaseResponse
{
    /// <summary>
    /// Check Success first: a default PunishmentResponse has no Duration and thus reads as
    /// permanent.
    /// </summary>
    public PunishmentResponse Data { get; set; }
}

public class DemorganCreateResponse : BaseResponse
{
    /// <summary>
    /// A default value has Remaining 0 and thus reads as not active.
    /// </summary>
    public DemorganResponse Data { get; set; }
}

public class ReportResponse : BaseResponse
{
    public ReportData? Data { get; set; }
}

public class ReportListResponseWrapper : ValidationError
{
    [JsonPropertyName("data")] public List<ReportData>? ReportDataList { get; set; }
}
