using Korvane.Content.City;

namespace Korvane.Content.Scenes;

/// <summary>Plan and art of the city, made on workers once for each run. Asking early saves the player the wait.</summary>
/// <param name="isSeen">Without a picture there is nothing to paint, and all else is the same.</param>
public sealed class CityStock(bool isSeen)
{
    private Task<(CityPlan Plan, CityArt? Art)>? _making; // null until somebody asks

    public Task<(CityPlan Plan, CityArt? Art)> GetAsync() => _making ??= MakeAsync();

    private async Task<(CityPlan, CityArt?)> MakeAsync()
    {
        var plan = await SharedCity.GetPlanAsync();
        return (plan, isSeen ? await CityArt.CreateAsync(plan) : null);
    }
}
