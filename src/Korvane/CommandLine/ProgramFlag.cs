namespace Korvane.CommandLine;

/// <summary>Something that can stand on the command line, with its help.</summary>
/// <param name="Value">What follows it, in capitals; empty if nothing does.</param>
internal sealed record ProgramFlag(string Name, string Value, string Help, Func<ProgramOptions, string, ProgramOptions> Apply)
{
    public ProgramFlag(string name, string help, Func<ProgramOptions, ProgramOptions> apply)
        : this(name, "", help, (options, _) => apply(options))
    {
    }

    public override string ToString() => $"  {Name + (Value.Length > 0 ? " " + Value : ""),-22} {Help}";

    /// <summary>The one that was probably meant.</summary>
    public static ProgramFlag Nearest(IEnumerable<ProgramFlag> flags, string typed) => flags.MinBy(flag => Distance(flag.Name, typed))!;

    /// <summary>How many letters have to be added, dropped or changed.</summary>
    private static int Distance(string from, string to)
    {
        var row = Enumerable.Range(0, to.Length + 1).ToArray();
        for (var i = 1; i <= from.Length; i++)
        {
            var corner = row[0];
            row[0] = i;
            for (var j = 1; j <= to.Length; j++)
            {
                var changed = corner + (from[i - 1] == to[j - 1] ? 0 : 1);
                corner = row[j];
                row[j] = Math.Min(changed, Math.Min(row[j], row[j - 1]) + 1);
            }
        }

        return row[^1];
    }
}
