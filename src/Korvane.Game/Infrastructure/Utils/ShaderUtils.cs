using System.Diagnostics;
using Korvane.Game.Infrastructure.Bootstrap;
using Quillon.Rendering;
using Quillon.Tasks;

namespace Korvane.Game.Infrastructure.Utils;

/// <summary>Prepares in advance what would hold up the first frames in the city.</summary>
public sealed class ShaderUtils(ProjectConfig config, Host host, FrameTasks tasks)
{
    private const double MillisecondsPerFrame = 12;

    /// <param name="isAwaited">From then on the rest waits until a picture needs it.</param>
    public async Task WarmUpShaders(CancellationToken token, Func<bool>? isAwaited = null)
    {
        if (!config.UseShadersWarmUp || !host.TryGet<RenderWorld>(out var world))
            return;

        var start = Stopwatch.GetTimestamp();
        while (isAwaited?.Invoke() != true && world.WarmUpNext?.Invoke() == true)
        {
            if (Stopwatch.GetElapsedTime(start).TotalMilliseconds < MillisecondsPerFrame)
                continue;

            await tasks.NextFrame(token: token);
            start = Stopwatch.GetTimestamp();
        }
    }
}
