using System.Reflection.Metadata;
using System.Reflection.Metadata.Ecma335;
using System.Reflection.PortableExecutable;
using System.Text.RegularExpressions;
using Korvane.Content.Texts;

namespace Korvane.Content.Tests.Texts;

/// <summary>Text keys that stand in compiled code.</summary>
internal static partial class AskedTexts
{
    /// <summary>Those that no text has. Keys that code puts together are there at least in part.</summary>
    public static string[] MissingOf(string assembly)
    {
        using var file = new PEReader(File.OpenRead(Path.Combine(AppContext.BaseDirectory, $"{assembly}.dll")));
        var (data, missing) = (file.GetMetadataReader(), new List<string>());
        for (var handle = MetadataTokens.UserStringHandle(1); !handle.IsNil; handle = data.GetNextHandle(handle))
        {
            var key = data.GetUserString(handle);
            if (Key().IsMatch(key) && !GameTexts.All.Any(text => text.Key.StartsWith(key, StringComparison.Ordinal)))
                missing.Add(key);
        }

        return [.. missing];
    }

    [GeneratedRegex("^_[a-z]+[A-Z][A-Za-z0-9]*$")] // others are ends of names
    private static partial Regex Key();
}
