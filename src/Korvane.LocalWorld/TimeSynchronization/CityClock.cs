using Korvane.LocalWorld.Storage;
using Quillon;

namespace Korvane.LocalWorld.TimeSynchronization;

/// <summary>The date and time in the city. An hour there is a minute here.</summary>
public sealed class CityClock(WorldState state) : IUpdate
{
    public const double NormalSpeed = 60;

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
    public double Speed { get; set; } = NormalSpeed;

    public void Update(float delta) => Now = Now.AddSeconds(delta * Speed);

    private sealed class CityClockState
    {
        // The first morning: the sun stands above the harbour.
        public DateTime Now { get; set; } = DateTime.UtcNow.Date.AddDays(0.35);
    }
}
