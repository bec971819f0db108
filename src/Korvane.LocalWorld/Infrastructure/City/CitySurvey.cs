using Korvane.Content.City;
using Quillon.Physics.Navigation;
using Quillon.Scopes;

namespace Korvane.LocalWorld.Infrastructure.City;

/// <summary>The plan of the city and its ways, made on other threads while the first players still log in.</summary>
public sealed class CitySurvey(LocalWorldOptions options) : IScopeStart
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
    public CityPlan Plan => GetPlanAsync().Result;

    /// <inheritdoc cref="Plan"/>
    public NavigationMesh Ways => GetWaysAsync().Result;

    /// <inheritdoc cref="Plan"/>
    public Lanes Lanes => GetLanesAsync().Result;

    /// <summary>All of it comes at once: who has waited for one part must not make the world stand still for another.</summary>
    private Task Everything => field ??= options.Leisure.IsCompleted
        ? SharedCity.PrepareAsync()
        : options.Leisure.ContinueWith(static _ => SharedCity.PrepareAsync(), TaskScheduler.Default).Unwrap();

    public void OnScopeStart() => _ = Everything;

    public Task<CityPlan> GetPlanAsync() => AfterAllAsync(SharedCity.GetPlanAsync);

    public Task<NavigationMesh> GetWaysAsync() => AfterAllAsync(SharedCity.GetWaysAsync);

    public Task<Lanes> GetLanesAsync() => AfterAllAsync(SharedCity.GetLanesAsync);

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
