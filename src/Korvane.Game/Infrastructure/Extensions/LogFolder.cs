namespace Korvane.Game.Infrastructure.Extensions;

public static class LogFolder
{
    /// <summary>Among the host's data, or else where the program was started.</summary>
    public static string Resolve(Host host) =>
        string.IsNullOrWhiteSpace(host.Options.DataFolder) ? Environment.CurrentDirectory : host.Options.DataFolder;
}
