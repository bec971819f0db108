namespace Korvane.Game.Infrastructure.Network;

/// <summary>A pose that its owner's client decides, as a server works with it.</summary>
public interface IServerSnapshotSync
{
    /// <summary>Puts the object where its owner last had it.</summary>
    void ApplyLatestSnapshot();

    void ClearSnapshots();
}
