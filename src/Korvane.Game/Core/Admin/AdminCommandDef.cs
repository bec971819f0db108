using Korvane.Game.Meta.AdminPanel;

namespace Korvane.Game.Core.Admin;

/// <summary>One command of the staff, as the client lists and describes it. The server carries it out, and decides who may.</summary>
public sealed record AdminCommandDef
{
    /// <summary>The word that is typed and sent.</summary>
    public string Id { get; init; } = "";

    /// <summary>On its button, where <see cref="LabelKey"/> has no text.</summary>
    public string Label { get; init; } = "";

    public string LabelKey { get; init; } = "";

    public string Description { get; init; } = "";
    public string DescriptionKey { get; init; } = "";

    /// <summary>What follows the word.</summary>
    public string Usage { get; init; } = "";

    public string UsageKey { get; init; } = "";
    public IReadOnlyList<string> Aliases { get; init; } = [];
    public EAdminCommandGroup Group { get; init; }
    public EAdminLevel RequiredLevel { get; init; }

    /// <summary>It happens on this machine, and the server never hears of it.</summary>
    public bool IsLocal { get; init; }

    /// <summary>Both as typed by somebody who doesn't mind capitals.</summary>
    public bool IsCalled(string word) =>
        Id.Equals(word, StringComparison.OrdinalIgnoreCase) || Aliases.Contains(word, StringComparer.OrdinalIgnoreCase);
}

public sealed record AdminCommandsConfig
{
    public IReadOnlyList<AdminCommandDef> Commands { get; init; } = [];
}
