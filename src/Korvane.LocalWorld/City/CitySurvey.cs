using Korvane.Content.City;
using Quillon.Physics.Navigation;
using Quillon.Scopes;
using Quillon.Tasks;

namespace Korvane.LocalWorld.City;

/// <summary>The plan of the city and its ways, made on other threads while the first players still log in.</summary>
public sealed class CitySurvey(FrameTasks tasks, LocalWorldOptions options) : IScopeStart
{
    private Task<CityPlan> _plan = null!; // both are set when the scope starts
    private Task<NavigationMesh> _ways = null!;

    public void OnScopeStart()
    {
        _plan = tasks.Run(options.PlanCity);
        _ways = MakeWaysAsync();
    }

    public Task<CityPlan> GetPlanAsync() => _plan;

    public Task<NavigationMesh> GetWaysAsync() => _ways;

    private async Task<NavigationMesh> MakeWaysAsync()
    {
        var plan = await _plan;
        return await tasks.Run(() => CityWays.Build(plan));
    }
}
