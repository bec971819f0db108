namespace Korvane.Game.Infrastructure.Diagnostics;

/// <summary>What a report of a crash says about where it comes from.</summary>
public sealed record CrashReportOptionsConfig
{
    public string Environment { get; init; } = "prod";
    public IReadOnlyDictionary<string, string> Tags { get; init; } = new Dictionary<string, string> { ["role"] = "client" };

    public override string ToString() => string.Join(", ", Tags.Select(static tag => $"{tag.Key} {tag.Value}").Prepend(Environment));
}
