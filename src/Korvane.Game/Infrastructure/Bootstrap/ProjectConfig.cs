namespace Korvane.Game.Infrastructure.Bootstrap;

/// <summary>What a build of the program decides, known before any content. The program hands it to its host.</summary>
public sealed record ProjectConfig
{
    public ProjectConfigData Data { get; init; } = new();
    public bool UseShadersWarmUp { get; init; } = true;
}

public sealed record ProjectConfigData
{
    /// <summary>Developers switch it while the game runs.</summary>
    public bool Logs { get; set; } = true;

    public bool UseTutorial { get; init; } = true;

    /// <summary>The start-up checks the version whatever this says.</summary>
    public bool UseClientVersionCheck { get; init; }

    /// <summary>The back end is always asked for the content sources.</summary>
    public bool UseApi => true;

    // Where a player gets a newer version.
    public string WindowsUpdateUrl { get; init; } = "";
    public string AndroidUpdateUrl { get; init; } = "";
    public string IOSUpdateUrl { get; init; } = "";
    public string MacOSUpdateUrl { get; init; } = "";
}
