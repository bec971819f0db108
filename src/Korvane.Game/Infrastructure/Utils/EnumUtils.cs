namespace Korvane.Game.Infrastructure.Utils;

/// <summary>Values by their names, whatever the case. What nothing matches is 0.</summary>
public static class EnumUtils
{
    public static T GetEnumValueFromName<T>(string name) where T : struct, Enum =>
        Find<T>(known => known.Equals(name.Trim(), StringComparison.OrdinalIgnoreCase));

    /// <summary>The smallest value whose name occurs in the text.</summary>
    public static T GetEnumValueFromNameContains<T>(string text) where T : struct, Enum =>
        Find<T>(known => text.Contains(known, StringComparison.OrdinalIgnoreCase));

    public static int GetLength<T>() where T : struct, Enum => Enum.GetValues<T>().Length;

    private static T Find<T>(Predicate<string> isMeant) where T : struct, Enum =>
        Array.Find(Enum.GetNames<T>(), isMeant) is { } name ? Enum.Parse<T>(name) : default;
}
