using Korvane.LocalWorld.Infrastructure.Storage;
using Quillon;

namespace Korvane.LocalWorld.Infrastructure.City;

/// <summary>The date and time in the city. An hour there is a minute here.</summary>
public sealed class CityClock(WorldState state) : IUpdate
{
    public const double NormalSpeed = 60;
    private const double HighestSpeed = 100_000; // or one slip takes the city to the last year there is, for good

    /// <summary>The sun stands above the harbour, and the forecast is fine until tomorrow.</summary>
    public static readonly DateTime FirstMorning = new DateTime(2026, 5, 20, 0, 0, 0, DateTimeKind.Utc).AddDays(0.35);

    private readonly CityClockState _state = state.World.Get<CityClockState>();

    public DateTime Now
    {
        get => _state.Now;
        set => _state.Now = value;
    }

    /// <summary>0 is midnight, 0.5 noon.</summary>
    public float DayPart
    {
        get => (float)(Now.TimeOfDay / TimeSpan.FromDays(1));
        set => Now = Now.Date.AddDays(value - MathF.Floor(value));
    }

    /// <summary>City seconds per second; 0 stops the clock.</summary>
    public double Speed { get; set => field = Math.Clamp(value, 0, HighestSpeed); } = NormalSpeed;

    public void Update(float delta) => Now = Now.AddSeconds(delta * Speed);

    private sealed class CityClockState
    {
        public DateTime Now { get; set; } = FirstMorning;
    }
}
