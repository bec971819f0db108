using Korvane.Content.City;
using Quillon.Physics.Navigation;
using Quillon.Scopes;

namespace Korvane.LocalWorld.City;

/// <summary>The plan of the city and its ways, made on other threads while the first players still log in.</summary>
public sealed class CitySurvey : IScopeStart
{
    /// <summary>Null until all of it is there.</summary>
    public SurveyedStreets? Streets => field ??= GetFootwaysAsync().IsCompletedSuccessfully && GetLanesAsync().IsCompletedSuccessfully
        ? new(GetPlanAsync().Result, GetFootwaysAsync().Result, GetLanesAsync().Result)
        : null;

    public void OnScopeStart()
    {
        GetWaysAsync();
        GetFootwaysAsync();
        GetLanesAsync();
    }

    public Task<CityPlan> GetPlanAsync() => SharedCity.GetPlanAsync();

    public Task<NavigationMesh> GetWaysAsync() => SharedCity.GetWaysAsync();

    public Task<Footways> GetFootwaysAsync() => SharedCity.GetFootwaysAsync();

    public Task<Lanes> GetLanesAsync() => SharedCity.GetLanesAsync();
}

/// <summary>What those need to know who walk and drive.</summary>
public sealed record SurveyedStreets(CityPlan Plan, Footways Footways, Lanes Lanes);
