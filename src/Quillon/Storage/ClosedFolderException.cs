namespace Quillon.Storage;

/// <summary>Nothing can be kept there until its user changes that, see <see cref="DiskSpace.IsClosed"/>.</summary>
public sealed class ClosedFolderException(string folder) : IOException($"{folder} is read-only or belongs to another user")
{
    public string Folder => folder;
}
