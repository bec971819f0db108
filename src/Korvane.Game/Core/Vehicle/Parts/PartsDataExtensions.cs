/*
 * Converts a car's parts between the back end's nullable ids and PartsData, where −1 stands for no
 * part.
 */
using Korvane.Game.API.Request.Data;

namespace Korvane.Game.Core.Vehicle.Parts;

/// <summary>Between the parts that a car wears and those that the back end keeps for it.</summary>
public static class PartsDataExtensions
{
    /// <summary>
    /// The arguments go by position and are all ints, so a swapped pair would still compile; they
    /// must follow the order of PartsData. A missing answer and a missing id both end as −1.
    /// </summary>
    public static PartsData ToPartsData(this VehiclePartsResponse? parts) => parts is null ? PartsData.Empty : new(
        parts.InteriorId ?? -1, parts.BodyId ?? -1, parts.HoodId ?? -1, parts.TrunkId ?? -1, parts.FrontBumperId ?? -1,
        parts.RearBumperId ?? -1, parts.WheelId ?? -1, parts.DiskId ?? -1, parts.ExhaustId ?? -1, parts.NumberPlateId ?? -1,
        parts.SpoilerId ?? -1, parts.FrontWindowAttachmentId ?? -1, parts.RearWindowAttachmentId ?? -1, parts.SkirtId ?? -1,
        parts.FenderSkirtId ?? -1, parts.RoofAttachmentId ?? -1);

    /// <summary>
    /// A −1 is passed on as −1, not as null, so ids that came as null don't return as null.
    /// </summary>
    public static VehiclePartsResponse ToVehiclePartsResponse(this PartsData data) => new()
    {
        InteriorId = data.Interior, BodyId = data.Body, HoodId = data.Hood, TrunkId = data.Trunk,
        FrontBumperId = data.FrontBumper, RearBumperId = data.RearBumper, WheelId = data.Wheel, DiskId = data.Disk,
        ExhaustId = data.Exhaust, NumberPlateId = data.NumberPlate, SpoilerId = data.Spoiler, SkirtId = data.Skirt,
        FrontWindowAttachmentId = data.FrontWindowAttachment, RearWindowAttachmentId = data.RearWindowAttachment,
        FenderSkirtId = data.FenderSkirt, RoofAttachmentId = data.RoofAttachment,
    };
}
