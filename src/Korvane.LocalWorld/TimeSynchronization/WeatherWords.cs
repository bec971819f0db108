/*
 * Adds a console word that changes the weather by turning the city clock to the next day whose
 * forecast has it.
 */
using Korvane.LocalWorld.Infrastructure.City;
using Korvane.LocalWorld.Infrastructure.Console;
using Korvane.Plan;
using Quillon.Scopes;

namespace Korvane.LocalWorld.TimeSynchronization;

/// <summary>The weather belongs to the day, so who wants another one skips some days.</summary>
public sealed class WeatherWords(CityClock clock, ConsoleWords words) : IScopeStart
{
    public void OnScopeStart() => words.Add("weather", "weather rain: the next day with it at this hour; also clear, cloudy, windy, mist, storm", call =>
    {
        // An unknown word and a forecast without such a day end in the same message, and the clock
        // stays untouched.
        if (!Enum.TryParse<WeatherKind>(call.Text(0), ignoreCase: true, out var kind) || Forecast.Next(kind, clock.Now) is not { } day)
            throw new ConsoleException($"No day has {call.Text(0)} at this hour");

        clock.Now = day;
    });
}
