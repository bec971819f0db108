using Korvane.Content.City;
using Quillon.Physics.Navigation;
using Quillon.Scopes;

namespace Korvane.LocalWorld.City;

/// <summary>The plan of the city and its ways, made on other threads while the first players still log in.</summary>
public sealed class CitySurvey(LocalWorldOptions options) : IScopeStart
{
    /// <summary>Null until all of it is there.</summary>
    public SurveyedStreets? Streets => field ??= options.Leisure.IsCompleted
        && SharedCity.GetFootwaysAsync() is { IsCompletedSuccessfully: true } footways
        && SharedCity.GetLanesAsync() is { IsCompletedSuccessfully: true } lanes
            ? new(SharedCity.GetPlanAsync().Result, footways.Result, lanes.Result)
            : null;

    /// <summary>The world stands still until it is there, so ask only on behalf of players: they come later.</summary>
    public CityPlan Plan => GetPlanAsync().Result;

    /// <inheritdoc cref="Plan"/>
    public NavigationMesh Ways => GetWaysAsync().Result;

    /// <inheritdoc cref="Plan"/>
    public Lanes Lanes => GetLanesAsync().Result;

    public void OnScopeStart()
    {
        GetWaysAsync();
        GetFootwaysAsync();
        GetLanesAsync();
    }

    /// <summary>Everything that the world asks for on behalf of players, so nobody may come before.</summary>
    public Task GetReadyAsync() => Task.WhenAll(GetPlanAsync(), GetWaysAsync(), GetLanesAsync());

    public Task<CityPlan> GetPlanAsync() => AtLeisureAsync(SharedCity.GetPlanAsync);

    public Task<NavigationMesh> GetWaysAsync() => AtLeisureAsync(SharedCity.GetWaysAsync);

    public Task<Footways> GetFootwaysAsync() => AtLeisureAsync(SharedCity.GetFootwaysAsync);

    public Task<Lanes> GetLanesAsync() => AtLeisureAsync(SharedCity.GetLanesAsync);

    /// <summary>Never comes back to the world's thread on the way, since keepers wait for the result there.</summary>
    private Task<T> AtLeisureAsync<T>(Func<Task<T>> make) =>
        options.Leisure.IsCompleted ? make() : options.Leisure.ContinueWith(_ => make(), TaskScheduler.Default).Unwrap();
}

/// <summary>What those need to know who walk and drive.</summary>
public sealed record SurveyedStreets(CityPlan Plan, Footways Footways, Lanes Lanes);
