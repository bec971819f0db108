namespace Korvane.Plan;

public enum WeatherKind : byte { Clear, Cloudy, Windy, Mist, Rain, Storm }

/// <summary>The air over the city at one moment. All but the wind are 0 to 1.</summary>
/// <param name="Wind">Metres a second.</param>
/// <param name="Wetness">Of the streets, which take hours to dry.</param>
public readonly record struct Weather(float Clouds, float Wind, float Mist = 0, float Rain = 0, float Thunder = 0, float Wetness = 0)
{
    /// <summary>So much that people open their umbrellas.</summary>
    public bool IsRaining => Rain > 0.15f;

    public static Weather Of(WeatherKind kind) => kind switch
    {
        WeatherKind.Cloudy => new(0.6f, 4),
        WeatherKind.Windy => new(0.48f, 10),
        WeatherKind.Mist => new(0.55f, 0.8f, Mist: 1),
        WeatherKind.Rain => new(0.9f, 5, Mist: 0.25f, Rain: 0.55f),
        WeatherKind.Storm => new(1, 12, Mist: 0.4f, Rain: 1, Thunder: 1),
        _ => new(0.36f, 3),
    };

    /// <summary>Clouds come before the rain and leave after it.</summary>
    public static Weather Change(in Weather from, in Weather to, float share)
    {
        var falling = Math.Clamp(to.Rain > from.Rain ? share * 2 - 1 : share * 2, 0, 1);
        return Mix(from, to, share) with { Rain = float.Lerp(from.Rain, to.Rain, falling),
            Thunder = float.Lerp(from.Thunder, to.Thunder, falling) };
    }

    public static Weather Mix(in Weather from, in Weather to, float share) => new(
        float.Lerp(from.Clouds, to.Clouds, share), float.Lerp(from.Wind, to.Wind, share), float.Lerp(from.Mist, to.Mist, share),
        float.Lerp(from.Rain, to.Rain, share), float.Lerp(from.Thunder, to.Thunder, share), float.Lerp(from.Wetness, to.Wetness, share));
}
