/*
 * Runs the weather forecast over every minute of a year and checks its variety, its share of rain
 * and its smoothness, then checks the search for the next day with a given weather.
 */
using Korvane.Plan;

namespace Korvane.Content.Tests.City;

public sealed class ForecastTests
{
    private static readonly DateTime Start = new(2026, 1, 1);

    [Fact]
    public void A_year_has_every_weather_but_little_rain_and_nothing_changes_at_a_stroke()
    {
        var minutes = Enumerable.Range(0, 365 * 24 * 60).Select(static minute => Start.AddMinutes(minute)).ToArray();
        Assert.Equal(Enum.GetValues<WeatherKind>(), minutes.Select(Forecast.KindAt).Distinct().Order());

        var year = Array.ConvertAll(minutes, Forecast.At);
        Assert.InRange(year.Count(static weather => weather.IsRaining) / (float)year.Length, 0.05f, 0.15f);
        Assert.DoesNotContain(year, static weather => weather.IsRaining && weather.Clouds < 0.55f);
        // Pairs each minute with the one after it and takes the largest change among the four
        // values. A change from 0.50 to 0.56 within one minute would fail.
        Assert.InRange(year.Zip(year.Skip(1), static (a, b) =>
            new[] { a.Clouds - b.Clouds, a.Rain - b.Rain, a.Mist - b.Mist, a.Wetness - b.Wetness }.Max(MathF.Abs)).Max(), 0, 0.05f);
    }

    /// <summary>
    /// A day that is found must have the wanted weather at the very hour the search began with.
    /// Where none is expected, both sides are null.
    /// </summary>
    [Theory]
    [InlineData(WeatherKind.Storm, 13, true)]
    [InlineData(WeatherKind.Mist, 6, true)]
    [InlineData(WeatherKind.Mist, 13, false, Label = "mist comes in the morning only")]
    public void The_next_day_with_a_weather_is_found(WeatherKind kind, int hour, bool exists) =>
        Assert.Equal(exists ? (kind, hour) : null, Forecast.Next(kind, Start.AddHours(hour)) is { } day ? (Forecast.KindAt(day), day.Hour) : ((WeatherKind, int)?)null);
}
