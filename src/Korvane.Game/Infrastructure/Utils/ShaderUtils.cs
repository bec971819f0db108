using System.Diagnostics;
using Korvane.Game.Infrastructure.Bootstrap;
using Korvane.Game.Infrastructure.Curtain;
using Quillon.Rendering;
using Quillon.Tasks;

namespace Korvane.Game.Infrastructure.Utils;

/// <summary>Prepares in advance what would hold up the first frames in the city.</summary>
public sealed class ShaderUtils(ProjectConfig config, Host host, FrameTasks tasks)
{
    private const double MillisecondsPerFrame = 12;

    public Task WarmUpShaders(CancellationToken token) => WarmUpUntil(static () => false, token);

    /// <summary>
    /// While somebody chooses their place. Whoever has done so waits for nothing that the street doesn't need: what is left gets ready
    /// behind the next curtains, such as that of a door.
    /// </summary>
    public async Task WarmUpAside(ICurtainService curtain, CancellationToken token)
    {
        for (var isChoosing = true; !await WarmUpUntil(() => curtain.IsShown == isChoosing, token); isChoosing = false)
        {
            await tasks.Until(() => !curtain.IsShown, token: token);
            await tasks.Until(() => curtain.IsShown, token: token);
        }
    }

    /// <returns>Whether nothing is left.</returns>
    private async Task<bool> WarmUpUntil(Func<bool> isOver, CancellationToken token)
    {
        if (!config.UseShadersWarmUp || !host.TryGet<RenderWorld>(out var world))
            return true;

        var start = Stopwatch.GetTimestamp();
        while (!isOver())
        {
            if (world.WarmUpNext?.Invoke() != true)
                return true;
            if (Stopwatch.GetElapsedTime(start).TotalMilliseconds < MillisecondsPerFrame)
                continue;

            await tasks.NextFrame(token: token);
            start = Stopwatch.GetTimestamp();
        }

        return false;
    }
}
