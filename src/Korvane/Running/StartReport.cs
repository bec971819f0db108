/*
 * Writes a line to the log at each stage of a start, from the loading screen to the street.
 * WriteAsync awaits the stages one after another, so a condition is first looked at when the stage
 * before it has been reached. Only the content is watched beside them, since it may arrive during
 * any of them. NoteAsync does the waiting and the writing.
 */
using System.Diagnostics;
using System.Runtime;
using Korvane.Content.Delivery;
using Korvane.Game;
using Korvane.Game.UI.GameViews;
using Quillon;
using Quillon.Network;

namespace Korvane.Running;

/// <summary>Notes in the log how long the player has waited for what.</summary>
internal static class StartReport
{
    private static readonly DateTime Start = Process.GetCurrentProcess().StartTime;

#pragma warning disable RS0030 // The system has noted the start by its own clock.
    public static TimeSpan SinceStart => DateTime.Now - Start;
#pragma warning restore RS0030

    public static async Task WriteAsync(Host host)
    {
        NoteAsync(host, "The content", () => DeliveredStock.Of(host).Arrival.IsCompleted).Forget();
        await NoteAsync(host, "The loading screen", () => host.Scenes.Active.Name == Constants.Scene.Loader);
        await NoteAsync(host, "The menu", () => host.Scenes.Find<BaseView>() is not null);
        await NoteAsync(host, "The way to the city", () => host.Get<NetworkClient>().IsActive);
        await NoteAsync(host, "The choice of a place", () => host.Scenes.Active.Name == Constants.Scene.Game && !host.App.IsBusy);
        // This relies on the wait before it: the game scene has to be seen idle once, or the load
        // that led to it would already count as the way to the street.
        await NoteAsync(host, "The way to the street", () => host.App.IsBusy);
        await NoteAsync(host, "The street", () => host.Get<NetworkClient>().LocalPlayer is not null && !host.App.IsBusy);
    }

    private static async Task NoteAsync(Host host, string what, Func<bool> isThere)
    {
        await host.Tasks.Until(isThere, FramePhase.Input);
        // The figures are totals since the process began; what one stage cost is the difference
        // between two lines.
        Log.Message($"{what} {SinceStart.TotalSeconds:0.00} s after the start, " +
            $"{Environment.CpuUsage.TotalTime.TotalSeconds:0.0} s of processor time ({JitInfo.GetCompilationTime().TotalSeconds:0.0} s compiling, " +
            $"{GC.GetTotalPauseDuration().TotalSeconds:0.0} s collecting), {Environment.WorkingSet >> 20} MB");
    }
}
