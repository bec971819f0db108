using System.Globalization;

namespace Korvane.Game.API.Request.Data;

/// <summary>In metres, to a tenth of a millimetre.</summary>
public record struct PositionData(float? X, float? Y, float? Z)
{
    public static PositionData CreateFromVector3(Vector3 position) =>
        new(Round4(position.X), Round4(position.Y), Round4(position.Z));

    /// <summary>As it would be read from a text with four decimals.</summary>
    public static float Round4(float value) => float.Parse(value.ToString("F4", CultureInfo.InvariantCulture), CultureInfo.InvariantCulture);
}

/// <summary>Where a character left the world.</summary>
public record struct LogoutPositionData(float? X, float? Y, float? Z, string? InteriorId)
{
    public static LogoutPositionData CreateFromVector3(Vector3 position, string? interiorId) => new(
        PositionData.Round4(position.X), PositionData.Round4(position.Y), PositionData.Round4(position.Z), interiorId);
}
