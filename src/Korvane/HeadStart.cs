using System.Runtime;
using System.Text.Json;
using Korvane.Content.Delivery;
using Korvane.Game.API;
using Korvane.Game.API.Response;
using Korvane.Game.UI.Design;
using Quillon;

namespace Korvane;

/// <summary>
/// Much of a start is spent on what happens for the first time, and other processors can do that while the window opens. The
/// runtime notes which code it had to compile, and the next start compiles it ahead.
/// </summary>
internal static class HeadStart
{
    /// <summary>What the back end says on the way to the city.</summary>
    private static IEnumerable<Type> Answers =>
    [
        typeof(List<ClientVersionResponse>), typeof(List<CdnSourceResponse>), typeof(LoginResponse), typeof(AccountResponseWrapper),
        typeof(ServerListResponseWrapper), typeof(PlayerListResponseWrapper), typeof(PlayerResponseWrapper), typeof(NewsListResponseWrapper),
    ];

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

    /// <summary>Has the forms of configurations and answers worked out, and the table of icons.</summary>
    public static void WarmUp(Host host)
    {
        Task.Run(static () => Icons.Prepare());
        Task.Run(() => Describe(host.Assets.Readers.Json, GameConfigs.Project.Concat(GameConfigs.Menu).Concat(GameConfigs.Game).Select(static config => config.GetType())));
        Task.Run(static () => Describe(ApiJson.Options, Answers));

        static void Describe(JsonSerializerOptions form, IEnumerable<Type> types)
        {
            form.MakeReadOnly(); // or it would forget them again
            foreach (var type in types)
                form.GetTypeInfo(type);
        }
    }

    /// <summary>The start is over. Without this call it ends with the program.</summary>
    public static void Remember() => ProfileOptimization.StartProfile(null);
}
