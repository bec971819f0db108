using System.Globalization;

namespace Korvane.Game.Meta.VoiceChat;

/// <summary>How rooms of the voice chat are called: "Voice@Default {X:1,Y:0,Z:-3,R:15}", where the cell is missing from a private line.</summary>
public static class VoiceRoomName
{
    public const string DefaultDimension = "Default";

    private const int LargestRange = 100;
    private const float Tolerance = 50; // metres, for those who are faster than the server knows

    public static string Normalize(string? dimension) => string.IsNullOrEmpty(dimension) ? DefaultDimension : dimension;

    public static string ForDimension(string roomName, string? dimension) => $"{roomName}@{Normalize(dimension)}";

    public static bool HasDimension(string room, string dimension)
    {
        var start = room.LastIndexOf('@') + 1;
        if (start == 0)
            return false;

        var end = room.IndexOf(' ', start);
        return room.AsSpan()[start..(end < 0 ? room.Length : end)].SequenceEqual(dimension);
    }

    /// <summary>Whether somebody there may listen or speak in the room. One without a cell is near nobody.</summary>
    public static bool IsNear(string room, Vector3 position)
    {
        var rest = room.AsSpan(Math.Max(room.LastIndexOf(" {", StringComparison.Ordinal), 0));
        if (!TryRead(ref rest, " {X:", out var x) || !TryRead(ref rest, ",Y:", out var y) || !TryRead(ref rest, ",Z:", out var z)
            || !TryRead(ref rest, ",R:", out var range) || rest is not "}" || range is < 1 or > LargestRange)
            return false;

        var (size, reach) = (2 * range, range + Tolerance);
        return IsWithin(x, position.X) && IsWithin(y, position.Y) && IsWithin(z, position.Z);

        bool IsWithin(int cell, float place) => cell >= MathF.Floor((place - reach) / size) && cell <= MathF.Floor((place + reach) / size);
    }

    /// <summary>Takes a number and what stands before it away.</summary>
    private static bool TryRead(ref ReadOnlySpan<char> rest, string before, out int number)
    {
        number = 0;
        if (!rest.StartsWith(before))
            return false;

        rest = rest[before.Length..];
        var end = rest.IndexOfAnyExcept("-0123456789");
        if (end <= 0 || !int.TryParse(rest[..end], NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out number))
            return false;

        rest = rest[end..];
        return true;
    }
}

/// <summary>How a player is called in the voice chat.</summary>
public static class VoicePlayerName
{
    public static string FromCharacterId(uint characterId) => $"character_{characterId}";
}
