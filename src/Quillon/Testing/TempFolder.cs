using Quillon.Storage;

namespace Quillon.Testing;

/// <summary>An empty folder for one run, of which nothing stays.</summary>
public sealed class TempFolder : IDisposable
{
    private readonly DirectoryInfo _folder = Directory.CreateTempSubdirectory("quillon-");

    public string Path => _folder.FullName;

    /// <summary>Makes it if there is none.</summary>
    public string Subfolder(string name) => _folder.CreateSubdirectory(name).FullName;

    public void Dispose() => PatientFile.DeleteFolder(Path);
}
