using Korvane.Content.City;
using Quillon.Physics.Navigation;
using Quillon.Scopes;

namespace Korvane.LocalWorld.City;

/// <summary>The plan of the city and its ways, made on other threads while the first players still log in.</summary>
public sealed class CitySurvey : IScopeStart
{
    public void OnScopeStart() => GetWaysAsync();

    public Task<CityPlan> GetPlanAsync() => SharedCity.GetPlanAsync();

    public Task<NavigationMesh> GetWaysAsync() => SharedCity.GetWaysAsync();

    public Task<Footways> GetFootwaysAsync() => SharedCity.GetFootwaysAsync();
}
