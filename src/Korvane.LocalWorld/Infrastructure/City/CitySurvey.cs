using System.Runtime.CompilerServices;
using Korvane.Content.Traffic;
using Korvane.Plan;
using Quillon;
using Quillon.Physics.Navigation;
using Quillon.Scopes;

#pragma warning disable RS0030 // Whoever has to wait for the city does it here, where it can't be for ever.

namespace Korvane.LocalWorld.Infrastructure.City;

/// <summary>The plan of the city and its ways, made on other threads while the first players still log in.</summary>
public sealed class CitySurvey(LocalWorldOptions options, Host host) : IScopeStart
{
    /// <summary>Null until all of it is there.</summary>
    public SurveyedStreets? Streets => field ??= options.Leisure.IsCompleted
        && SharedCity.GetFootwaysAsync() is { IsCompletedSuccessfully: true } footways
        && SharedCity.GetLanesAsync() is { IsCompletedSuccessfully: true } lanes
            ? new(SharedCity.GetPlanAsync().Result, footways.Result, lanes.Result)
            : null;

    /// <summary>Players come only then, and what happens again and again begins.</summary>
    public bool IsReady => Everything.IsCompletedSuccessfully;

    /// <summary>The world stands still until it is there, so ask only on behalf of players or at times of <see cref="WorldTime"/>.</summary>
    public CityPlan Plan => Await(GetPlanAsync());

    /// <inheritdoc cref="Plan"/>
    public NavigationMesh Ways => Await(GetWaysAsync());

    /// <inheritdoc cref="Plan"/>
    public Lanes Lanes => Await(GetLanesAsync());

    /// <summary>All of it comes at once: who has waited for one part must not make the world stand still for another.</summary>
    private Task Everything => field ??= options.Leisure.IsCompleted
        ? SharedCity.PrepareAsync()
        : options.Leisure.ContinueWith(static _ => SharedCity.PrepareAsync(), TaskScheduler.Default).Unwrap();

    public void OnScopeStart() => _ = Everything;

    public Task<CityPlan> GetPlanAsync() => AfterAllAsync(SharedCity.GetPlanAsync);

    public Task<NavigationMesh> GetWaysAsync() => AfterAllAsync(SharedCity.GetWaysAsync);

    public Task<Lanes> GetLanesAsync() => AfterAllAsync(SharedCity.GetLanesAsync);

    /// <summary>The city waits for the game, and the game for the world: who waits for the city while the world starts waits for ever.</summary>
    private T Await<T>(Task<T> task, [CallerMemberName] string part = "") => IsReady || (options.Leisure.IsCompleted && host.Time.FrameCount > 0)
        ? task.Result
        : throw new InvalidOperationException(
            $"There is no city yet while the world starts. Instead of asking for {part}, detach a task that begins with: await city.Get{part}Async()");

    private Task<T> AfterAllAsync<T>(Func<Task<T>> getPart) => IsReady ? getPart() : WaitForAllAsync(getPart);

    /// <summary>Never comes back to the world's thread on the way, since keepers wait for the result there.</summary>
    private async Task<T> WaitForAllAsync<T>(Func<Task<T>> getPart)
    {
        await Everything.ConfigureAwait(false);
        return await getPart().ConfigureAwait(false);
    }
}

/// <summary>What those need to know who walk and drive.</summary>
public sealed record SurveyedStreets(CityPlan Plan, Footways Footways, Lanes Lanes);
