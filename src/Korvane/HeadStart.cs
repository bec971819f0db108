using System.Runtime;
using Quillon;

namespace Korvane;

/// <summary>
/// Most of a start is spent on compiling code that runs for the first time. The runtime notes which that was, and the next
/// start compiles it ahead on another processor.
/// </summary>
internal static class HeadStart
{
    public static void Take(HostOptions settings)
    {
        try
        {
            Directory.CreateDirectory(settings.CacheFolder);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            return; // only costs time
        }

        ProfileOptimization.SetProfileRoot(settings.CacheFolder);
        ProfileOptimization.StartProfile("start.profile");
    }

    /// <summary>The start is over. Without this call it ends with the program.</summary>
    public static void Remember() => ProfileOptimization.StartProfile(null);
}
