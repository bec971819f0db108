using Korvane.Game.Infrastructure.Network.Disconnect;

namespace Korvane.LocalWorld;

/// <summary>What goes wrong on purpose, so that its screens can be seen and tested. May change while the world runs.</summary>
public sealed class WorldFaults
{
    /// <summary>The oldest client that understands this world. A version that none has yet makes them all outdated.</summary>
    public string MinimumVersion { get; set; } = "1.1.0";

    /// <summary>The back end takes requests and never answers.</summary>
    public bool IsSilent { get; set; }

    /// <summary>So many requests end with an error of the back end.</summary>
    public int FailedRequests { get; set; }

    /// <summary>The back end knows no content source.</summary>
    public bool HasNoSources { get; set; }

    /// <summary>For each download; 0 = as fast as it goes.</summary>
    public int BytesPerSecond { get; set; }

    /// <summary>So many downloads break off in the middle.</summary>
    public int BrokenDownloads { get; set; }

    /// <summary>So many catalogues arrive as rubbish.</summary>
    public int UnreadableCatalogues { get; set; }

    /// <summary>Another number publishes all content anew.</summary>
    public int ContentEdition { get; set; }

    /// <summary>So many requests are refused as if the login had expired.</summary>
    public int ExpiredLogins { get; set; }

    /// <summary>The game server thinks so long before it lets somebody in.</summary>
    public double AcceptDelaySeconds { get; set; }

    /// <summary>The game server turns everybody away for this reason.</summary>
    public EDisconnectReason? Refusal { get; set; }

    /// <summary>The game server answers newcomers with something that no client understands.</summary>
    public bool SendsRubbish { get; set; }

    /// <summary>The lobby lists servers of every kind, which all lead here, and one picture of the paper is missing.</summary>
    public bool HasManyWorlds { get; set; }

    /// <summary>A new character is missing from the first list that is asked for.</summary>
    public bool ListsLate { get; set; }

    /// <summary>Newcomers are never told where they may begin.</summary>
    public bool WithholdsSpawnOffers { get; set; }

    internal bool TakeFailure() => FailedRequests > 0 && FailedRequests-- > 0;
}
