namespace Korvane.Game.API.Response;

internal static class RentExpiration
{
    /// <summary>A rent without an end never expires.</summary>
    public static bool IsExpired(DateTime end, DateTime nowUtc) => end != default && ToUtc(end) <= nowUtc;

    /// <summary>A time without a zone is meant as UTC.</summary>
    public static DateTime ToUtc(DateTime time) => time.Kind == DateTimeKind.Unspecified
        ? DateTime.SpecifyKind(time, DateTimeKind.Utc)
        : time.ToUniversalTime();
}
