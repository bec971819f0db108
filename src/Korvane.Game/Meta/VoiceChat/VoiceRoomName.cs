using System.Globalization;
using System.Text.RegularExpressions;

namespace Korvane.Game.Meta.VoiceChat;

/// <summary>How rooms of the voice chat are called: "Voice@Default {X:1,Y:0,Z:-3,R:15}", where the cell is missing from a private line.</summary>
public static partial class VoiceRoomName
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
        if (Cell.Match(room) is not { Success: true } match || !TryRead(4, out var range) || range is < 1 or > LargestRange)
            return false;

        var (size, reach) = (2 * range, range + Tolerance);
        return IsWithin(1, position.X) && IsWithin(2, position.Y) && IsWithin(3, position.Z);

        bool IsWithin(int group, float place) => TryRead(group, out var cell)
            && cell >= MathF.Floor((place - reach) / size) && cell <= MathF.Floor((place + reach) / size);

        bool TryRead(int group, out int number) =>
            int.TryParse(match.Groups[group].ValueSpan, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out number);
    }

    [GeneratedRegex(@" \{X:(-?[0-9]+),Y:(-?[0-9]+),Z:(-?[0-9]+),R:(-?[0-9]+)\}\z")]
    private static partial Regex Cell { get; }
}

/// <summary>How a player is called in the voice chat.</summary>
public static class VoicePlayerName
{
    public static string FromCharacterId(uint characterId) => $"character_{characterId}";
}
