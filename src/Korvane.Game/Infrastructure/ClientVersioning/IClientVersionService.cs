namespace Korvane.Game.Infrastructure.ClientVersioning;

public enum EClientVersionStatus
{
    /// <summary>Nobody could say.</summary>
    Unknown = 0,

    Actual = 1,

    /// <summary>Too old, or of another build than the world, whichever of the two is newer.</summary>
    Outdated = 2,

    /// <summary>Whoever answered isn't the world that belongs to this address.</summary>
    Untrusted = 3,
}

public interface IClientVersionService
{
    /// <summary>Of the last check that came to an end.</summary>
    EClientVersionStatus Status { get; }

    /// <summary>The oldest version that may play; empty until it is known.</summary>
    string RequiredVersion { get; }

    /// <summary>Where to get a newer one; empty when there is no such page.</summary>
    string StoreUrl { get; }

    Task<EClientVersionStatus> CheckAsync(CancellationToken token);
}
