// Only a server that several worlds share asks for these.
using System.Text.Json.Serialization;
using Korvane.Game.API.Request.Data;

namespace Korvane.Game.API.Response;

public class CreateVehicleResponse : BaseResponse
{
    public uint Id { get; set; }
}

public class VehicleResponse : BaseResponse
{
    public VehicleData? Data { get; set; }
}

public class VehicleResponseListWrapper : ValidationError
{
    [JsonPropertyName("data")] public List<VehicleData>? VehicleDataList { get; set; }
}
