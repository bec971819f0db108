namespace Korvane.Game.Infrastructure.Utils;

/// <summary>For tables that name a class by a word.</summary>
public static class TypeUtils
{
    /// <summary>The first loaded class with this name, whatever its namespace.</summary>
    public static Type? GetTypeByShortName(string shortName) => AppDomain.CurrentDomain.GetAssemblies()
        .SelectMany(static assembly => assembly.GetTypes())
        .FirstOrDefault(type => type.Name == shortName);
}
