using System.Numerics;
using Korvane.Content.City;
using Korvane.LocalWorld.City;
using Korvane.LocalWorld.Console;
using Korvane.LocalWorld.Triggers;
using Quillon.Scopes;
using Quillon.Tasks;

namespace Korvane.LocalWorld.Fair;

/// <summary>Lets newcomers try what the city can do: a press at a booth does the same as a word of the console.</summary>
public sealed class FairKeeper(TriggerPoints points, ConsoleWords words, CitySurvey city, FrameTasks tasks) : IScopeStart
{
    private static readonly IReadOnlyDictionary<BoothKind, string> Lines = new Dictionary<BoothKind, string>
    {
        [BoothKind.Pond] = "pointer mark_9",
        [BoothKind.PaddlingPool] = "popup slider",
        [BoothKind.VegetableBed] = "hold can",
        [BoothKind.Plates] = "alert Welcome",
        [BoothKind.PhotoCell] = "jail 30 _fairSmile",
        [BoothKind.Pies] = "notice 0 _fairPie",
        [BoothKind.Hats] = "pointer clothes_1",
        [BoothKind.Crates] = "run",
        [BoothKind.FirstAid] = "knock",
        [BoothKind.Wheels] = "tp far",
    };

    public void OnScopeStart() => tasks.Detach(OpenAsync());

    private async Task OpenAsync()
    {
        var plan = await city.GetPlanAsync();
        foreach (var booth in FairLane.Booths)
        {
            var place = booth.Visitor;
            points.Add($"fair_{booth.Kind}", $"_fair{booth.Kind}", new Vector3(place.X, plan.Terrain.LandAt(place), place.Y),
                player => words.Run(Lines[booth.Kind], player));
        }
    }
}
