using System.Text.Json;
using Korvane.Content.Delivery;
using Korvane.Game.API;
using Korvane.Game.API.Request.Data;
using Korvane.Game.API.Response;
using Korvane.Game.UI.GameViews;
using Quillon;
using Quillon.Assets;
using Quillon.Physics.Solver;
using Quillon.Storage;

namespace Korvane.Running;

/// <summary>
/// Much of a start is spent on finding out how classes look in JSON. A worker does that one stage ahead, and no earlier,
/// since it slows the others down too. What would hold up a later frame comes last.
/// </summary>
internal static class JsonWarmUp
{
    /// <summary>Then the lobby has asked its questions, and the answers take a while.</summary>
    private const double SecondsForLobby = 0.12;

    public static async Task TakeAsync(Host host)
    {
        await host.Tasks.Run(() =>
        {
            Describe(ApiJson.Options, typeof(List<ClientVersionResponse>), typeof(List<CdnSourceResponse>), typeof(PowChallengeData), typeof(PowChallengeResponse),
                typeof(OrderedDictionary<string, string>), typeof(LoginResponse));
            Describe(Json.Options, typeof(Catalogue));

            // Who comes back is logged in already, and the menu opens with these.
            Describe(ApiJson.Options, typeof(AccountResponseWrapper), typeof(ServerListResponseWrapper), typeof(PlayerListResponseWrapper),
                typeof(NewsListResponseWrapper), typeof(PlayerResponseWrapper));
        });
        // The first start shows its terms before it has a catalogue.
        await host.Tasks.Until(() => host.Assets.Catalogue is not null && host.Scenes.Find<BaseView>() is not null);
        await host.Tasks.RealDelay(SecondsForLobby);
        await host.Tasks.Run(FirstTouch.Rehearse);
    }

    private static void Describe(JsonSerializerOptions form, params IEnumerable<Type> types)
    {
        form.MakeReadOnly(); // or it would forget them again
        foreach (var type in types)
            form.GetTypeInfo(type);
    }
}
