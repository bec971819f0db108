namespace Korvane.Plan;

/// <summary>
/// The weather follows from the city's date and time alone. Everybody sees the same clock, so everybody has the same
/// weather, and nothing needs to be sent or saved.
/// </summary>
public static class Forecast
{
    private const int SpellHours = 4;
    private const float ChangeHours = 1, SoakHours = 0.4f, DryHours = 2.5f;
    private const int MorningSpell = 1; // from four to eight

    public static Weather At(DateTime time)
    {
        var (spell, hours) = (SpellOf(time), (float)(time.TimeOfDay.TotalHours % SpellHours));
        var (before, now) = (Weather.Of(KindOf(spell - 1)), Weather.Of(KindOf(spell)));
        var soaked = now.IsRaining ? (hours - ChangeHours / 2) / SoakHours : 0;
        var left = before.IsRaining ? 1 - (now.IsRaining ? 0 : hours - ChangeHours / 2) / DryHours : 0;
        return Weather.Change(before, now, Math.Min(hours / ChangeHours, 1)) with { Wetness = Math.Clamp(Math.Max(soaked, left), 0, 1) };
    }

    public static WeatherKind KindAt(DateTime time) => KindOf(SpellOf(time));

    /// <summary>
    /// The same hour on the next day that has this weather then, and had it before. Null when there never is one: mist
    /// comes in the morning only.
    /// </summary>
    public static DateTime? Next(WeatherKind kind, DateTime from)
    {
        const int MostDays = 2000;
        for (var day = 0; day < MostDays; day++)
        {
            var time = from.AddDays(day);
            if (KindAt(time) == kind && KindAt(time.AddHours(-ChangeHours)) == kind && (Weather.Of(kind).IsRaining || At(time).Wetness == 0))
                return time;
        }

        return null;
    }

    private static int SpellOf(DateTime time) => (int)(time.Ticks / (SpellHours * TimeSpan.TicksPerHour));

    // A southern port: mostly fine, and wet for one hour in nine.
    private static WeatherKind KindOf(int spell) => new Chance(spell, 59).Below(100) switch
    {
        < 8 => WeatherKind.Rain,
        < 11 => WeatherKind.Storm,
        < 26 => WeatherKind.Cloudy,
        < 38 => WeatherKind.Windy,
        < 60 when spell % (24 / SpellHours) == MorningSpell => WeatherKind.Mist,
        _ => WeatherKind.Clear,
    };
}
