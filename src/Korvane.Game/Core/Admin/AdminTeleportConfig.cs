namespace Korvane.Game.Core.Admin;

/// <summary>Places of the city to which staff can go at once. The server reads it and tells its staff.</summary>
public sealed record AdminTeleportConfig
{
    public IReadOnlyList<AdminTeleportCategoryEntry> Categories { get; init; } = [];

    public AdminTeleportCategoryInfo[] GetCategories() =>
    [
        .. Categories.Select(static entry => entry.LabelKey.Length > 0
            ? new AdminTeleportCategoryInfo(entry.Category, entry.LabelKey, true)
            : new AdminTeleportCategoryInfo(entry.Category, entry.Label, false)),
    ];

    /// <summary>Of a category that is listed twice, those of the first.</summary>
    public IReadOnlyList<AdminTeleportPointEntry> GetPoints(EAdminTeleportCategory category) =>
        Categories.FirstOrDefault(entry => entry.Category == category)?.Points ?? [];
}

/// <summary>Where there is a key, it counts.</summary>
public sealed record AdminTeleportCategoryEntry(EAdminTeleportCategory Category, string Label = "", string LabelKey = "")
{
    public IReadOnlyList<AdminTeleportPointEntry> Points { get; init; } = [];
}

public sealed record AdminTeleportPointEntry(Vector3 Position, string Name = "", string NameKey = "", int Number = 0);
